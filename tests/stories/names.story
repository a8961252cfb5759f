# A hero's name that is taken or bad is told, and the player writes another.
server fresh
server hero anna
start
wait zhanghao.loginbtn 60
tap zhanghao.loginbtn
wait zhanghao.serverpane
tap zhanghao.button1
wait zhanghao.createpane
pass 1
tap zhanghao.nick
key 8
key 8
key 8
key 8
tap zhanghao.chuangjian
wait "角色名不能为空"
tap zhanghao.nick
type "anna"
tap zhanghao.hero1
read zhanghao.nick = "anna"
tap zhanghao.chuangjian
wait "角色已存在"
pass 0.5
tap zhanghao.nick
type " b"
tap zhanghao.chuangjian
wait "角色名不能包含空格"
picture name
pass 0.5
tap zhanghao.nick
key 8
key 8
type "GM"
tap zhanghao.chuangjian
wait "名字不合法"
tap zhanghao.suiji
pass 1
tap zhanghao.chuangjian
wait curtain 20
