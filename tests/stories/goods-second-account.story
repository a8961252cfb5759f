# Friends, reports, mail and the bag of one account never show in the next, not even while its own lists are late.
server fresh
server arrive 1003 veteran
start develop
wait zhanghao.loginbtn 60
tap zhanghao.zhanghao
type "annabel"
tap zhanghao.mima
type "secret1"
tap zhanghao.registerbtn
wait "注册成功"
tap zhanghao.loginbtn
wait zhanghao.serverpane
tap zhanghao.button1
wait "登录奖励" 20
tap closeButton
window enchant
wait card1
tap closeButton
tap iconMailBtn
wait "月下独酌"
tap "邮件"
wait "维护补偿"
tap closeButton
companion joins 阿花 1002 midgame
companion sends friend.invite "friend_id: 10001"
pass 0.2
tap iconFriendBtn
tap "同意"
tap friend_friend.textbutton1
wait "Lv.30 阿花"
companion leaves

# The friends window is still open.
server kick
tap "确定"
server arrive 1001 midgame
wait zhanghao.loginbtn 20
tap zhanghao.zhanghao
type "le"
tap zhanghao.mima
type "secret2"
tap zhanghao.registerbtn
wait "注册成功"
tap zhanghao.loginbtn
wait zhanghao.serverpane
tap zhanghao.button1
wait "登录奖励" 20
tap closeButton
server drop friend always
server drop mail always
server drop equip always
tap iconFriendBtn
pass 0.5
not "Lv.30 阿花"
not "还没有好友，去查找一位吧"
tap closeButton
tap iconMailBtn
pass 0.5
not "月下独酌"
not "暂无战报"
tap "邮件"
pass 0.5
not "维护补偿"
not "暂无邮件"
tap closeButton
window enchant
wait "附魔会替换装备原有的附魔属性"
not card1
