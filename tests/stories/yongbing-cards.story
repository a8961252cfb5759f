# The handbook, the player's cards, and all that a card tells.
screen 854
server fresh
start develop
login 1003 veteran

window mercenary-handbook
picture handbook
scroll cards "铁锅老樊"
tap "铁锅老樊"
read role.zhanli = "1620"
not role_mercenary_i.anniu02
tap 20 240
tap closeButton

window mercenary-cards
picture cards
see "x1"
tap "4星升星卡"
see "提供佣兵10150升星经验"
picture card-material
tap 20 240

# Only the strongest card has the appraisal button.
tap "霍三锤"
not role.anniu01
tap 20 240
tap "无鞘"
picture card-info
tap role.anniu01
see "下一评价达成条件"
picture card-appraisal
tap giant_giant_5.closeButton
tap "技能"
picture card-skills
tap jineng06.annniu01
see "升级佣兵星级可大幅度提升技能效果"
tap 20 240
tap jineng02.annniu01
see "战斗中主角和佣兵普通攻击+1200点"
picture card-talent
