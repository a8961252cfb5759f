# A new player needs four taps, and comes back with two.
server fresh
start
wait zhanghao.loginbtn 60
picture account
key back
wait "退出游戏吗?"
tap "取消"
tap zhanghao.loginbtn
wait zhanghao.serverpane
pass 3
read zhanghao.strokelabel1 = "晨星要塞"
picture server
tap zhanghao.button1
wait zhanghao.createpane
tap zhanghao.hero3
pass 1
see "以智慧见长，权杖一举，星火漫天。"
see "炎柱"
tap "玄冰星瀑"
see "召来漫天冰星"
pass 0.4
picture hero
tap zhanghao.chuangjian
wait curtain 20
server got role.Create hero_id=1003

start
wait zhanghao.loginbtn 60
tap zhanghao.loginbtn
wait zhanghao.serverpane
tap zhanghao.button1
wait iconRoleBtn 20
server got role.Login
