# Sound switches, the notice, the help and the way back to the login.
server fresh
start
login 1001 newcomer
tap iconSystembtn
tap guanbi01
picture settings

tap system_system.button3
wait "1.强化消耗金币，每次至少提升一级，装备的基础属性随之增长。"
tap nerirong.yaosai
wait "1.别的玩家来掠夺时，由要塞里的设施和护城兽迎战。"
picture help
tap system_youxishuoming.closeButton

tap system_system.button1
wait "暂无公告"
gone "暂无公告"
server garble datacenter.content []
tap system_system.button1
wait "暂无公告"
server notice 各位领主：新的赛季已经开始，登录即可领取丰厚奖励。
tap system_system.button1
wait "各位领主：新的赛季已经开始，登录即可领取丰厚奖励。"
pass 3
picture notice
tap system_gonggao.closeButton

# One that comes late does not cover a fight.
server slow datacenter.content 1
tap system_system.button1
pass 0.5
tap system_system.button1
wait system_gonggao
tap system_gonggao.closeButton
pass 2
not system_gonggao
server slow datacenter.content 5.5
tap system_system.button1
tap system_system.closeButton
tap iconTranscriptBtn
tap copy1001
tap zhandou
wait joystick
pass 3
not system_gonggao
start
login

tap iconSystembtn
tap system_system.button2
wait "回到登录界面"
tap "确定"
wait zhanghao
not iconRoleBtn
