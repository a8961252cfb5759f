# An advance institute of level 3 lets a card of five stars rise, and none of six.
server fresh
start develop
login 1002 veteran
server set manor.advance_institute.level=3
drag 700 170 520 170 0.2
pass 1
tap buildings.SoulAlter
tap popup.pushbutton3
tap manor_advanced_role.button1
tap "金色品质"
tap "霍三锤"
tap "确定"
tap "升星"
see "进阶所等级不足"
server got 0 mercenary.upStar

tap manor_advanced_role.button1
tap manor_advanced_role.button1
tap "紫色品质"
tap "石榴"
tap "详情"
see "资质"
tap 20 240
tap "确定"

# After a refusal the same cards can go again. Experience alone opens no result.
server drop mercenary.upStar
tap "升星"
server say system.Error retcode=800
pass 1.5
tap "升星"
wait "+960经验"
not tishi_rbshengjie
tap manor_advanced_role.closeButton
wait iconRoleBtn
