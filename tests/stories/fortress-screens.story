# A grown fortress at every width: its screens, its windows and its guard.
screens 640 800 854
server fresh
start
login 1003 veteran
tap iconDefenseBtn
wait building1
picture fortress

# A brick under a mortar stays where it is.
tap building7
finger 1 down dragLayer
finger 1 move 150 300
finger 1 up
see "有承载物，魔砖无法移动"
see building7.locked
server got 0 defence.updateMonsterPos

# A gesture that the phone takes away changes nothing.
finger 1 down building10
pass 1.1
see dragLayer
finger 1 move 300 400
finger 1 cancel
not dragLayer
see building10
finger 1 down 250 400
finger 1 move 500 400
finger 1 cancel
pass 0.5
see building8
server got 0 defence.updateMonsterPos

# Holding lifts the balloon; at the edge the screen turns.
finger 1 down building10
pass 1.1
see dragLayer
finger 1 move 2000 330
pass 1.4
see right_edge_sprite
not building15
pass 0.5
finger 1 move 90 330
picture fortress-second
finger 1 up
pass 0.1
server got 1 defence.updateMonsterPos monster_id=10

pass 2
tap building15
tap info_upgradeBtn
picture fortress-upgrade
tap closeButton
tap showBuildBtn
picture fortress-catalogue
tap closeButton
tap showStoreBtn
wait "X2"
picture fortress-repository
tap "机关"
see "仓库里没有这类设施"
tap closeButton

# Swipes turn from 200 points on.
drag 250 400 440 400 0.2
pass 0.4
see building15
drag 250 400 460 400 0.2
pass 0.4
see building8

# A card of the dungeon team leaves it when the server agrees.
server refuse defence.dispatchBeast
tap left_icon_bg_
tap "金色品质"
tap "无鞘"
tap "确定"
tap "确定"
pass 4
same
server got 1 defence.dispatchBeast beast_id=1
tap guard_deployBtn
tap "金色品质"
tap "无鞘"
tap "确定"
wait "佣兵正在上阵中，是否取消上阵?"
tap "确定"
wait guard.m_guardLabel
pass 0.4
picture fortress-guard
server got 1 defence.dispatchBeast beast_id=1

start
login
tap iconDefenseBtn
tap m_guardIcon
wait "无鞘"
tap guard_getBtn
picture fortress-gain
tap "去酒馆抽卡"
gone exitBtn
tap closeButton
wait iconDefenseBtn
