# An account with a password: opened once, remembered, and left for another.
server fresh
start develop sdk_platform=PLATFORM_IOS
wait zhanghao.denglu 60
picture password-login
tap zhanghao.denglu
wait "账号不能为空"
tap zhanghao.zhuce
wait zhanghao.shuru03
tap zhanghao.fanghui
tap zhanghao.zhuce
wait zhanghao.shuru03
tap zhanghao.shuru01
type "anna"
tap zhanghao.shuru02
type "secret1"
tap zhanghao.shuru03
type "secret"
tap zhanghao.zhuce
wait "密码不一致"
see "•••••••"
picture registration
tap zhanghao.shuru03
type "1"
server drop center.auth
tap zhanghao.zhuce
wait "登陆无数据"
pass 4
tap zhanghao.denglu
wait zhanghao.serverpane
server got center.auth account=anna

# The next time one tap is enough.
start develop sdk_platform=PLATFORM_IOS
wait "anna" 60
picture quick-login
tap zhanghao.denglu
wait zhanghao.serverpane
tap zhanghao.fanhui
wait "anna"
tap zhanghao.genghuan
wait zhanghao.namebg02
tap zhanghao.namebg
type "anna"
tap zhanghao.namebg02
type "wrong!"
tap zhanghao.denglu
wait "密码错误"
tap zhanghao.namebg02
key 8
key 8
key 8
key 8
key 8
key 8
type "secret1"
tap zhanghao.denglu
wait zhanghao.serverpane
secret "secret1"
