# Whatever the center server answers, the player can try again.
server fresh
server refuse center.login 404
start
wait zhanghao.loginbtn 60
tap zhanghao.loginbtn
wait "连接不成功"
server garble center.login
pass 4
tap zhanghao.loginbtn
wait "连接不成功"
server garble center.login {"param":[1]}
pass 4
tap zhanghao.loginbtn
wait "连接不成功"
server drop center.login
pass 4
tap zhanghao.loginbtn
wait "连接不成功"
server slow center.login 3
pass 4
tap zhanghao.loginbtn
wait zhanghao.serverpane

server refuse center.getServerList 500
tap zhanghao.pushbutton1
wait "连接不成功"
tap zhanghao.fanhui
tap zhanghao.pushbutton1
wait "王者之城"
