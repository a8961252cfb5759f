# Full, closed and maintained servers say so, and the next one is a tap away.
server fresh
start
wait zhanghao.loginbtn 60
tap zhanghao.loginbtn
wait zhanghao.serverpane
tap zhanghao.m_commonSprite0
wait "王者之城"
picture servers
tap "无"
wait "没有服务器"

tap "王者之城"
read zhanghao.strokelabel5 = "王者之城"
tap zhanghao.button3
wait "服务器已满，请选择其他服务器"
tap "铁匠峡谷"
tap zhanghao.button3
wait "铁匠峡谷正在锻造新内容，请稍后再来。"
tap "沉没之港"
tap zhanghao.button3
wait "未连接该服务器"
picture servers-refused
tap "赤月荒原"
tap zhanghao.button3
wait zhanghao.createpane
tap zhanghao.chuangjian
wait curtain 20

# The server of the last time is proposed, and the others that the player knows are at hand.
start
wait zhanghao.loginbtn 60
tap zhanghao.loginbtn
wait zhanghao.serverpane
read zhanghao.strokelabel1 = "赤月荒原"
tap zhanghao.m_commonSprite0
wait "王者之城"
tap "晨星要塞"
tap zhanghao.button3
wait zhanghao.createpane
tap zhanghao.fanhui
wait zhanghao.serverpane
read zhanghao.strokelabel1 = "赤月荒原"
tap zhanghao.button1
wait iconRoleBtn 20

# A server that answers when the player has chosen another one is not taken for that one.
start
wait zhanghao.loginbtn 60
tap zhanghao.loginbtn
wait zhanghao.serverpane
server got center.updateLastLoginId lastlogin_id=2
tap zhanghao.m_commonSprite0
wait "王者之城"
server slow role.Query 9
tap zhanghao.button3
wait "未连接该服务器"
tap "晨星要塞"
wait iconRoleBtn 20
server got center.updateLastLoginId lastlogin_id=2

# The ninth server is a page further.
start
wait zhanghao.loginbtn 60
server garble center.getServerList {"method":"CCenterServer.OnGetServerList","param":{"retCode":0,"serverList":[{"server_id":1,"server_title":"S1","server_ip":"a","server_port":1},{"server_id":2,"server_title":"S2","server_ip":"a","server_port":1},{"server_id":3,"server_title":"S3","server_ip":"a","server_port":1},{"server_id":4,"server_title":"S4","server_ip":"a","server_port":1},{"server_id":5,"server_title":"S5","server_ip":"a","server_port":1},{"server_id":6,"server_title":"S6","server_ip":"a","server_port":1},{"server_id":7,"server_title":"S7","server_ip":"a","server_port":1},{"server_id":8,"server_title":"S8","server_ip":"a","server_port":1},{"server_id":9,"server_title":"S9","server_ip":"a","server_port":1}]}}
tap zhanghao.loginbtn
tap zhanghao.m_commonSprite0
wait "S8"
not "S9"
tap zhanghao.button1
see "S9"
tap zhanghao.button2
not "S9"
