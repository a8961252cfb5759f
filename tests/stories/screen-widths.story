# The way in on the narrowest screen and on a wide one, to be looked at.
server fresh
screen 640
start sdk_platform=PLATFORM_IOS
wait zhanghao.denglu 60
picture password-login-640
start
wait zhanghao.loginbtn 60
picture account-640
tap zhanghao.loginbtn
wait zhanghao.serverpane
pass 3
picture server-640
tap zhanghao.pushbutton1
wait "王者之城"
picture servers-640
tap zhanghao.button3
wait zhanghao.createpane
tap zhanghao.hero1
pass 1.5
picture hero-640
tap zhanghao.chuangjian
include parts/past-the-beginning.part
server set role.gold=12800 role.military_exploit=9500 manor.town.silver=1280000 manor.town.jewel=640000
pass 1
picture main-640

server fresh
screen 854
start sdk_platform=PLATFORM_IOS
wait zhanghao.denglu 60
picture password-login-854
start
wait zhanghao.loginbtn 60
picture account-854
tap zhanghao.loginbtn
wait zhanghao.serverpane
pass 3
picture server-854
tap zhanghao.pushbutton1
wait "王者之城"
picture servers-854
tap zhanghao.button3
wait zhanghao.createpane
tap zhanghao.hero2
pass 1.5
picture hero-854
tap zhanghao.chuangjian
include parts/past-the-beginning.part
server set role.gold=12800 role.military_exploit=9500 manor.town.silver=1280000 manor.town.jewel=640000
pass 1
picture main-854
