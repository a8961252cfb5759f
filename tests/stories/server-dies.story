# The game server may go at any step; a further tap leads on.
server fresh
start
wait zhanghao.loginbtn 60
tap zhanghao.loginbtn
wait zhanghao.serverpane

server close after role.Query
tap zhanghao.button1
wait "未连接该服务器"
pass 4
server drop role.onQuery
tap zhanghao.button1
wait "未连接该服务器"
pass 4
server slow role.Query 3
tap zhanghao.button1
wait zhanghao.createpane

server close
pass 1
tap zhanghao.chuangjian
wait "未连接该服务器"
wait zhanghao.serverpane
pass 4
tap zhanghao.button1
wait zhanghao.createpane
server close after role.Create
tap zhanghao.chuangjian
wait "未连接该服务器"
pass 4
tap zhanghao.chuangjian
wait zhanghao.serverpane
pass 4
tap zhanghao.button1
wait zhanghao.createpane
server drop role.onCreate
tap zhanghao.chuangjian
wait "未连接该服务器"
pass 4

# The hero was made all the same, so a further tap is his login.
server close after role.onLogin
tap zhanghao.chuangjian
wait "未连接该服务器"
pass 4
tap zhanghao.chuangjian
wait zhanghao.serverpane
pass 4
server refuse role.Login 905
tap zhanghao.button1
wait "你被禁了 尚未解封 不能进游戏"
pass 4
server refuse role.Query 908
tap zhanghao.button1
wait "服务器正在维护，请稍后再试"
pass 4

# The new hero's first battle is still to come. Whoever leaves it is through with it.
server set role.guide=0
tap zhanghao.button1
wait curtain 20
start
login

# In the game, and while scenes change, the player is offered to log in again.
server close
wait "网络中断，请重试"
picture connection-lost
tap "确定"
wait zhanghao.loginbtn 20
tap zhanghao.loginbtn
wait zhanghao.serverpane
tap zhanghao.button1
pass 1
server close
wait "网络中断，请重试"
pass 5
covered iconRoleBtn
wait "网络中断，请重试"
tap "确定"
wait zhanghao.loginbtn 20

# He can do so before the scene has been built.
tap zhanghao.loginbtn
wait zhanghao.serverpane
tap zhanghao.button1
pass 1.2
server close
wait "网络中断，请重试"
not iconRoleBtn
tap "确定"
wait zhanghao.loginbtn 20
pass 3
not "网络中断，请重试"

# A server that no longer answers counts as gone after a minute.
tap zhanghao.loginbtn
wait zhanghao.serverpane
tap zhanghao.button1
wait iconRoleBtn 20
server drop system.onPing always
pass 50
not "网络中断，请重试"
wait "网络中断，请重试" 20

# If the server says by mistake that the player has no hero, he still gets to his hero, without a first battle.
server mend
server set role.hero.level=2
start
wait zhanghao.loginbtn 60
tap zhanghao.loginbtn
wait zhanghao.serverpane
server refuse role.Query 0
tap zhanghao.button1
wait zhanghao.createpane
tap zhanghao.chuangjian
wait iconRoleBtn 20
