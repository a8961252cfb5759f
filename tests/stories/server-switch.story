# Developers change between their own servers and those that all can reach; the next login goes there.
server fresh
server conf {"inner_network": {"center": null}}
start
wait zhanghao.loginbtn 60
tap "外网测试服"
see "内部测试服"
tap zhanghao.loginbtn
wait "连接不成功"
picture server-switch
pass 4
tap "内部测试服"
tap zhanghao.loginbtn
wait zhanghao.serverpane
