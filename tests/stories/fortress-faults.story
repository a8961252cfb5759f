# What the fortress refuses, and late, lost and refused replies.
start
login 1003 midgame

# The player leaves before the reply, and opens the fortress twice more.
server slow defence.get 8
tap iconDefenseBtn
tap exitBtn
pass 4
see iconDefenseBtn
not building1
tap iconDefenseBtn
tap exitBtn
tap iconDefenseBtn
wait building6

# A brick under a balloon moves. A hold lifts it, though the finger trembles.
finger 1 down 370 160
pass 0.5
finger 1 move 373 157
pass 0.6
finger 1 move 380 380
finger 1 up
pass 0.1
server got 1 defence.updateMonsterPos monster_id=4

# A refused move is taken back.
server refuse defence.updateMonsterPos 304
tap building6
drag 210 160 20 140 0.3
wait "不能建筑"
pass 0.3
tap 210 160
see info_upgradeBtn

# Too few stones, no action points: two answers and no request.
server set manor.town.jewel=0 manor.jewel_repository.store=0
tap info_upgradeBtn
tap anniu01
wait "圣石不足"
server set manor.town.jewel=9000 role.cur_activity=0
pass 0.1
tap anniu01
see "完成其他建筑以释放行动力"
tap "确定"
tap closeButton
server got 0 defence.upgrade
tap showBuildBtn
tap card0
tap confirm_icon
see "行动力不足，无法部署"
tap "取消"
server got 0 defence.deploy

# When a reply is late the fortress is loaded again, and shows the building where it was ordered.
server set role.cur_activity=2
server slow defence.deploy 12
tap showBuildBtn
tap card0
tap confirm_icon
wait "网络中断，请重试" 12
wait building7
not dragLayer
pass 3  # the late reply changes nothing
tap 60 160
tap info_cancelBtn
tap "确定"
gone building7
server got 1 defence.cancelDeploy monster_id=7

# The next brick is offered at once. Its timer ends while the fortress is closed, and is reported once.
tap showBuildBtn
scroll customtableview1 card4
tap card4
tap confirm_icon
wait building8
tap cancel_icon
tap exitBtn
pass 62
not "部署成功"
tap iconDefenseBtn
wait building8
pass 2
server got 1 defence.timeComplete monster_id=8
read building8.level = "Lv.1"

# What the store doesn't tell of a building counts as 1.
server drop defence.OnQueryRepository
tap showStoreBtn
server say defence.OnQueryRepository {"items": [{"id": 1011}]}
wait "X1"
see "1级"
tap closeButton
tap exitBtn

# A fortress of which the server tells nothing opens as the client knows it.
server drop defence.onGet
tap iconDefenseBtn
server say defence.onGet
wait showBuildBtn
see building8

# A new screen is announced; a new login closes everything.
tap exitBtn
server set manor.town.level=5
wait "咒物工厂"
pass 3
tap 400 100
pass 1
window fortress
wait "您的要塞空间已拓展"
tap "确定"
tap showBuildBtn
server close
tap "确定"
login
not card0
