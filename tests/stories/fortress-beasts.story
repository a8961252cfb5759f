# The beast cards, which only the harness opens.
start
login 1003 veteran
window beast-library
tap "哥布林小鬼"
wait label1
picture beast-gray
tap 20 20
tap "绿色品质"
picture beast-library
tap "哥布林食人魔"
wait "121.2"
see "40.32"
tap 20 20
tap closeButton

window beast-upgrade
disabled textbutton1
picture beast-upgrade-empty
tap button7
see "请先选择主卡"
tap "确定"
tap button5
wait "亡灵箭手"
disabled textbutton2
tap "亡灵箭手"
tap "详情"
wait "1000/1920"
picture beast-card
tap 20 20
tap "确定"

# The gray cards fill the slots by themselves; one is taken out and chosen again.
wait "预计升到3级"
picture beast-upgrade
tap button3
tap button6
wait "Lv.2"
not "哥布林厨子"
picture beast-materials
tap "哥布林小鬼"
tap "确定"
tap "升级"
wait "佣兵升级成功"
wait "Lv.3  亡灵箭手"
server got 1 defence.upgradeBeast target=102
tap button2
disabled textbutton1
tap closeButton

window beast-info
see "经验:0/960"
see "1.02/3"
picture beast-info
tap closeButton
window beast-info-owned
see "2/3"
picture beast-info-owned
tap closeButton
window beast-blank
see "哥布林食人魔"
picture beast-blank
tap 20 20

# A visitor sees no traps, and reaches the guard by the scroll bar.
tap iconDefenseBtn
wait building3
tap exitBtn
window fortress-visitor
see building2
not building3
drag 520 16 0 16 0.2
see building12
picture fortress-visitor
