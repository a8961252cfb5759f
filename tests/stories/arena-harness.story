# What only developers open.
server fresh
start develop
login 1003 veteran
window ranking-pieces
tap "全区排行"
wait "102"
picture ranking-pieces
tap "返回"
window sparring
wait "陪练"
gone countdown 5
pass 2
