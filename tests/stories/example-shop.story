# The example of docs/architecture.md, with every kind of reply.
server fresh
start develop
wait zhanghao.loginbtn 60
tap zhanghao.loginbtn
wait zhanghao.serverpane
tap zhanghao.button1
wait zhanghao.createpane
tap zhanghao.chuangjian
wait yingxiong 20
server set manor.town.silver=35000

gallery shop
tap "进入"
wait "35000"
picture shop
tap "购买"
wait "购买成功"
server got shop.BuyGoods
read shop.subpane1.shuzi = "25000"
pass 4

# Late: the veil shows, and takes the impatient second tap.
server slow shop.OnBuyGoods 3
tap "购买"
pass 1
see "努力加载中"
picture shop-waiting
tap "购买"
wait "购买成功" 3
not "努力加载中"
read shop.subpane1.shuzi = "15000"
pass 4

# Lost: the player hears of it after ten seconds.
server drop shop.OnBuyGoods
tap "购买"
pass 9.5
see "努力加载中"
wait "网络中断，请重试" 1
read shop.subpane1.shuzi = "5000"
pass 4

# Refused.
tap "购买"
wait "金币不足"
read shop.subpane1.shuzi = "5000"
picture shop-refused
pass 4

# Later than anybody waits, when the window has closed: it is let pass.
server set manor.town.silver=12000
server slow shop.OnBuyGoods 12
tap "购买"
wait "网络中断，请重试" 11
tap closeButton
not shop
pass 3
not "购买成功"

# The last rows are the first ones used again, and buy what they show.
tap "进入"
drag 300 100 300 400 0.2
pass 2
see "矿物券Ⅰ"
picture shop-end
tap 680 98
wait "购买成功"
server got shop.BuyGoods gid=1010

# A window that went with its scene opens again at the first tap.
gallery shop
not shop
tap "进入"
see shop
