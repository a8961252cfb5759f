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
server garble center.login ""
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
server garble center.getServerList {"method":"CCenterServer.OnGetServerList","param":{"retCode":0,"serverList":[7]}}
tap zhanghao.pushbutton1
wait "上次登录服连接不成功"
tap zhanghao.fanhui
tap zhanghao.pushbutton1
wait "铁匠峡谷"

# Only a clear yes opens a server in maintenance.
tap "铁匠峡谷"
server refuse center.getAllowlistAndSafeguard 3
tap zhanghao.button3
wait "Error Code : 1"
server garble center.getAllowlistAndSafeguard {"param":{"retCode":0,"content":"no word of it"}}
tap zhanghao.button3
wait "no word of it"
tap "晨星要塞"
tap zhanghao.button3
wait zhanghao.createpane
