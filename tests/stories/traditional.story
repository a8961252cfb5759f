# A Traditional build: its texts, and the words in its pictures.
server fresh
start develop lang=tw
login 1003 veteran
picture traditional-main
tap buildings.Strengthen
tap popup.anniu03
wait "寶石鑲嵌"
picture traditional-gems
