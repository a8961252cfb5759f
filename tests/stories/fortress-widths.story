# Building, moving, upgrading and storing where the cells are smallest and largest.
screens 640 854
server fresh
start
login 1003 midgame
tap iconDefenseBtn
wait building6

# A brick under a balloon moves.
tap building4
finger 1 down dragLayer
finger 1 move 200 330
finger 1 up
pass 0.1
server got 1 defence.updateMonsterPos monster_id=4

tap showBuildBtn
tap card0
finger 1 down dragLayer
finger 1 move 200 200
finger 1 move 60 125
finger 1 up
tap confirm_icon
wait building7.buildBar
server got 1 defence.deploy id=1011 row=2 column=3
tap building7
tap info_directBtn
tap "确定"
gone building7.buildBar

tap building7
tap info_upgradeBtn
tap anniu01
tap building7
tap info_cancelBtn
tap "确定"
gone building7.buildBar
server got 1 defence.cancelUpgrade monster_id=7

tap showRemoveBtn
tap "确定"
gone building7
tap showStoreBtn
tap card0
tap confirm_icon
wait building8
