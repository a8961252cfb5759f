# Who is on its list enters a server in maintenance.
server fresh
start
wait zhanghao.loginbtn 60
tap zhanghao.zhanghao
type "tester"
tap zhanghao.loginbtn
wait zhanghao.serverpane
tap zhanghao.m_commonSprite0
wait "铁匠峡谷"
tap "铁匠峡谷"
tap zhanghao.button3
wait zhanghao.createpane
