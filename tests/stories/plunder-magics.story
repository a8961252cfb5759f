# Shortages, a garbled match, a look along the fortress, the other magics, and a raid on the player himself.
server fresh
start
login 1003 veteran
# At level 20 the fortresses that he meets let him stand idle.
server set {"role": {"hero": {"level": 20}, "gold": 0, "magics": [{"id": 102, "count": 1}, {"id": 103, "count": 2}, {"id": 104, "count": 1}]}}
tap iconPlunderBtn
pass 0.2
server say plunder.onGetInfo cost=99999999
tap "寻找对手"
wait "圣石不足"
server say plunder.onGetInfo cost=100 remain=3000
tap "立刻掠夺"
wait "钻石不足"
tap closeButton
server got 0 plunder.match
server say plunder.onGetInfo cost=100

server garble plunder.match
tap "寻找对手"
pass 12
tap "寻找对手"
wait plunderBeginBtn
drag 700 250 100 250 0.3
picture plunder-dragged

tap plunderBeginBtn
wait magic104
pass 4.2
tap magic104
tap magic103  # they share one cooldown
read magic103.count = 2
pass 15.2
tap magic103
read magic103.count = 1
pass 15.2
tap magic102
pass 0.5
picture plunder-reveal
server got 3 plunder.UseMagic

# A map that doesn't open leaves the news of the raid there.
server set plunder.remain=60
start
login
server drop copy.onGetList
tap "去副本"
not "去副本"
wait "去副本" 20
tap "去副本"
wait toElite
tap exitBtn
wait "预计剩余时间："
