# A new player builds a goblin, moves and upgrades it, stores it, and finds it all again after a restart.
start
login 1003 newcomer
tap iconDefenseBtn
wait building1

tap showBuildBtn
tap card1  # the castle is too low for it
tap card0.button1
wait "2x2"
pass 0.3
picture fortress-card-back
tap card0  # turns it back
pass 0.3
tap card0
drag 60 160 600 160 0.3  # onto the treasure box
picture fortress-blocked
tap confirm_icon
server got 0 defence.deploy
drag 640 160 230 140 0.3
tap confirm_icon
wait building2.buildBar
server got 1 defence.deploy id=1011 row=5 column=3
read jewel_label = 800
read activityLabel = "1/2"
pass 58
not "部署成功"
wait "部署成功" 3
read activityLabel = "2/2"

# A tap lifts it, a second touch moves it. In the air it cannot stand.
tap building2
drag 270 160 400 300 0.3
server got 0 defence.updateMonsterPos
tap building2
drag 270 160 390 140 0.3
server got 1 defence.updateMonsterPos monster_id=2 row=8 column=3

# The window's rule: a building does not overtake the castle.
tap building2
tap info_upgradeBtn
see "你需要升级城堡至2级"
not anniu01
tap closeButton
server set manor.town.level=3 manor.town.jewel=5000
pass 0.2
tap info_upgradeBtn
tap anniu01
wait building2.buildBar
pass 0.2
read jewel_label = 4700
tap building2
tap info_cancelBtn
tap "确定"
pass 0.2
not building2.buildBar
read jewel_label = 4850

# A change of mind counts before the server has answered.
server got 1 defence.upgrade
server slow reply 1 always
tap building2
tap info_upgradeBtn
tap anniu01
tap building2
tap info_cancelBtn
tap "确定"
tap building2
tap info_upgradeBtn
tap anniu01
pass 1
server mend
server got 2 defence.upgrade
tap building2
picture fortress-working
tap info_directBtn
tap "确定"
wait "Lv.2"
pass 0.3
picture fortress-finished
read gold_label < 100

tap helpBtn
wait "要塞的屏幕越多"
tap closeButton
server refuse defence.MoveToRep
tap showRemoveBtn
tap "确定"
pass 0.2
see building2
tap showRemoveBtn
tap "确定"
gone building2
tap showRemoveBtn
see "当前屏没有可以入库的设施！"
tap showStoreBtn
wait "2级"
server refuse defence.DeployFromRep
tap card0
tap confirm_icon
pass 0.2
not building3
tap showStoreBtn
wait "2级"
tap card0
tap confirm_icon
wait building3

start
login
tap iconDefenseBtn
wait building3
read building3.level = "Lv.2"
tap exitBtn
wait iconDefenseBtn
