# A star-up by touch: main card, materials, gain, result; refusals and a lost reply.
screen 640
server fresh
start develop
login 1001 midgame
server set manor.advance_institute.level=3 role.mercenary_dispatch_id=2
window mercenary-star-up
wait "选择主卡"
picture star-up-empty
disabled "升星"
tap manor_advanced_role.button3
wait "您没有选择主卡"
tap "确定"

# The main card brings the material cards with it.
tap manor_advanced_role.button1
disabled "确定"
tap "金色品质"
see "没有这种品质的佣兵卡"
tap "绿色品质"
not "1星升星卡"
tap "铁锅老樊"
tap "确定"
read jindutiao01.labelatlas1 = "0/316"
see "可获得经验960"
pass 0.6
picture star-up-chosen

# With the middle slot emptied two cards go.
tap manor_advanced_role.button4
see "可获得经验640"
tap "升星"
wait "恭喜升到1星"
server got mercenary.upStar id=5
not jieguo.shuxing01.shuxing02
pass 2
read jieguo.shuxing01.shuxing02 > 98
picture star-up-result
tap "确定"
read jindutiao01.labelatlas1 = "324/1473"

# The button rests until the refill could be seen.
disabled "升星"
touch manor_advanced_role.anniu01
pass 0.8
disabled "升星"
pass 0.3
enabled "升星"
server got 0 mercenary.upStar

# The refill took the cheapest free cards. A reply that is lost leaves the window usable.
server drop mercenary.onUpStar
tap "升星"

# Now a purple card is among them, which is asked about until the player agrees.
tap "取消"
see "764/1473"
see "可获得经验0"
pass 1
tap "升星"
see "没有材料卡，无法升星"
pass 3
tap manor_advanced_role.button3
tap "紫色品质"
tap "石榴"
disabled "确定"
tap "白羽林霁"
pass 0.3
picture star-up-picker
tap "确定"
tap "确定"
tap manor_advanced_role.button3
tap manor_advanced_role.button3
tap "紫色品质"
tap "白羽林霁"
tap "确定"
not "取消"
tap manor_advanced_role.closeButton
gone "佣兵升星"

# Closing the question keeps the materials, as agreeing does.
window mercenary-star-up
tap manor_advanced_role.button1
tap "绿色品质"
tap "铁锅老樊"
tap "确定"
tap manor_advanced_role.button3
tap "紫色品质"
tap "白羽林霁"
tap "确定"
wait "取消"
picture star-up-question
tap closeButton
not "可获得经验0"

# A result that comes late is told, and chooses nothing in the window that has been opened since.
server fresh
start
login 1001 midgame
server set manor.advance_institute.level=3
window mercenary-star-up
tap manor_advanced_role.button1
tap "铁锅老樊"
tap "确定"
pass 0.6
server slow mercenary.onUpStar 20
tap "升星"
pass 17
tap closeButton
window mercenary-star-up
wait "升星成功" 6
pass 1
not manor_advanced_role.m_commonSprite1
not manor_advanced_role.m_commonSprite2
