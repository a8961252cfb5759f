# The world map and its windows on narrow and wide screens.
screens 640 854
server fresh
start
login 1003 veteran
server set copy.onGetList last_copy=1144
tap iconTranscriptBtn
wait title12
not block11
picture worldmap
tap copy1144
wait zhandou
picture copy-normal
tap closeButton
tap toElite
picture worldmap-elite
tap copy2034
wait zengjia
picture copy-elite
tap closeButton
tap copy4012
wait junggong
picture copy-reward
tap closeButton
tap starbox12.baoxiang
wait tiaojian01
picture star-rewards
