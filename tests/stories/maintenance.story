# A countdown announces the maintenance, which ends the game. The player can leave it and start it again.
server fresh
server hero anna
start
wait zhanghao.loginbtn 60
tap zhanghao.zhanghao
type "anna"
tap zhanghao.loginbtn
wait zhanghao.serverpane
tap zhanghao.button1
wait iconRoleBtn 20
server maintenance 60
wait "服务器01:00后维护，请玩家做好准备"
pass 2
picture maintenance-soon
wait "服务器00:01后维护，请玩家做好准备" 70
wait "服务器正在维护中，请稍后再进入游戏。"
picture maintenance
tap 400 240
pass 3
see "服务器正在维护中，请稍后再进入游戏。"
not "网络中断，请重试"

start
wait zhanghao.loginbtn 60
tap zhanghao.loginbtn
wait zhanghao.serverpane
tap zhanghao.button1
wait iconRoleBtn 20
server maintenance 0 新的大陆正在升起
wait "新的大陆正在升起"
key back
wait "退出游戏吗?"
tap "取消"
not "退出游戏吗?"
start
wait zhanghao.loginbtn 60
