# Level gifts, energy, gift codes and the month card; then the pop-up at the next login.
server fresh
start
login 1001 midgame
tap huodong
tap "等级礼包"
tap "5级礼包"
wait "获得"
server got 1 viscosity.AcceptLvGift level=5

tap "体力奖励"
wait "+50"
server drop viscosity.acceptEnergy
tap tili.anniu
pass 1
not "体力 +50"
tap "月卡"
tap "体力奖励"
pass 0.2
tap tili.anniu
wait "体力 +50"
disabled tili.anniu

tap "激活码"
tap jihuoma.code
type "WELCOME"
tap jihuoma.anniu
wait "激活成功"
secret "WELCOME"
tap jihuoma.anniu
wait "礼包编号不存在"
tap jihuoma.code
type "GIANT"
tap jihuoma.anniu
pass 0.2
server got 1 gift.Active gift_code=GIANT

tap "月卡"
tap yueka.anniu
wait product1
not activity_7tian

start
server slow viscosity.OnGetMonthCardInfo 3
wait zhanghao.loginbtn 60
tap zhanghao.loginbtn
wait zhanghao.serverpane
tap zhanghao.button1
wait "第 1 天" 30

# The month card's page waits for its status, and leads nowhere before.
tap "月卡"
disabled yueka.anniu
wait "充值"
enabled yueka.anniu
