# What stands in the way of a building, and what a damaged reply or a restart of the server leaves.
server fresh
start
login 1003 veteran
server garble defence.get
tap iconDefenseBtn
pass 7
not building1
tap exitBtn
tap iconDefenseBtn
wait building1

# A balloon in the corner of the exit can be picked up again.
tap building10
finger 1 down dragLayer
finger 1 move 750 440
finger 1 up
tap building10
see dragLayer
tap exitBtn
tap iconDefenseBtn
wait building1

# The numbers give way, too, where they would hide it whole.
screen 854
start
login
tap iconDefenseBtn
tap building10
finger 1 down dragLayer
finger 1 move 60 450
finger 1 up
pass 0.3
picture fortress-corner
tap building10
see dragLayer
screen 800
start
login
tap iconDefenseBtn
wait building1

# Spikes need five cells of ground in a row.
tap showBuildBtn
scroll customtableview1 card8
tap card8
see "空间不足，请切换要塞空间"
tap "取消"
not dragLayer

# A stored brick is set up. A second balloon of one kind is not on offer.
tap screen2
pass 0.4
tap showStoreBtn
tap "城墙"
tap card0
tap confirm_icon
pass 0.2
server got 1 defence.DeployFromRep id=1012 level=3
tap showBuildBtn
scroll customtableview1 card9
tap card9
see card9
tap closeButton

# The fifth brick of a screen is the last.
tap showBuildBtn
scroll customtableview1 card4
tap card4
tap confirm_icon
pass 0.2
tap confirm_icon
wait "单个屏幕只能摆放5个"
picture fortress-full
tap "取消"
not dragLayer

# Without diamonds nothing is finished at once.
server set role.gold=0
tap building21
tap info_directBtn
tap "确定"
wait "钻石不足，马上去充值吧!"
server got 0 defence.costComplete

server restart
start
login
tap iconDefenseBtn
tap screen2
wait building21.buildBar

# On a narrow screen the buttons of what hangs near the exit lie below it.
screen 640
start
login
tap iconDefenseBtn
tap showRemoveBtn
tap "确定"
gone building10
tap showStoreBtn
tap "机关"
tap card0
finger 1 down dragLayer
finger 1 move 600 400
finger 1 up
tap 609 305
gone dragLayer
server got defence.DeployFromRep id=1006

# Walls along the whole upper edge leave the exit where it is.
tap exitBtn
server set state.Fortress {"buildings": [{"monster_id": 1, "id": 1012, "level": 1, "row": 1, "column": 8}, {"monster_id": 2, "id": 1012, "level": 1, "row": 4, "column": 8}, {"monster_id": 3, "id": 1012, "level": 1, "row": 7, "column": 8}, {"monster_id": 4, "id": 1012, "level": 1, "row": 10, "column": 8}, {"monster_id": 5, "id": 1012, "level": 1, "row": 13, "column": 8}]}
tap iconDefenseBtn
wait building5
picture fortress-walls
tap exitBtn
