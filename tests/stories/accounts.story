# Passwords are checked, names may have any characters, and the next account sees nothing of the last one.
server fresh
start develop
wait zhanghao.loginbtn 60
tap zhanghao.zhanghao
type "a&b=c"
tap zhanghao.mima
type "secret1"
picture password
tap zhanghao.registerbtn
wait "注册成功"
touch zhanghao.registerbtn
pass 0.2
server got 1 center.regist account="a&b=c"
tap zhanghao.mima
type "x"
tap zhanghao.loginbtn
wait "错误信息:密码错误"
tap zhanghao.mima
key 8
tap zhanghao.loginbtn
wait zhanghao.serverpane
server got center.login account="a&b=c"
tap zhanghao.button1
wait zhanghao.createpane
tap zhanghao.chuangjian
include parts/past-the-beginning.part
secret "secret1"
server set role.gold=777 manor.town.silver=888
wait "777"
wait "888"

server say plunder.Notify is_special=0 score=78
server kick
wait "您的账号已在别处登录"
picture kick
tap "确定"
wait zhanghao.loginbtn 20
tap zhanghao.zhanghao
key 8
key 8
key 8
type "d"
tap zhanghao.loginbtn
wait zhanghao.serverpane
tap zhanghao.button1
wait zhanghao.createpane
tap zhanghao.chuangjian
include parts/past-the-beginning.part
not "777"
not "888"
pass 2
not "你的城镇在你不在的时候遭到了掠夺。"
