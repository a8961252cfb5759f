# A game server that says nothing more is given up with the sixth ping.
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
pass 20
server got system.Ping
server drop system.Ping always
pass 48
not "网络中断，请重试"
wait "网络中断，请重试" 12
picture silence
