# Buying through the stand-in stores: every order is credited once, whatever happens to its receipt.
server fresh
start sdk_platform=PLATFORM_DEMO
login 1001 newcomer
server slow recharge.GetRechargeStatus 12
tap main_ziyuan.zengjia
wait "网络中断，请重试" 11
pass 3
not product4
tap main_ziyuan.zengjia
tap product4
picture demo-store
tap "取消支付"
see "另赠送6480钻石(限赠一次)"
tap product4
tap "成功，回执重复"
wait "另赠送1620钻石"
pass 2.5
server got 2 recharge.UpdatePayResult
read main_ziyuan.zuanshishu = 13060
read zuanshi = 1520

# Quick taps make several orders, but only the first one opens the store's window.
server got 2 recharge.ReadyPay
server slow recharge.ReadyPay 0.25 always
tap product3
tap product3
tap product1
wait "充值1000元"
tap "成功，回执延迟"
pass 7
server got 3 recharge.ReadyPay
not demo_store
server mend
tap product1
tap "支付成功"
pass 1
read main_ziyuan.zuanshishu = 33360

# The client is killed between the receipt and the reply: once before the server has the receipt, once after.
server drop recharge.UpdatePayResult
tap product3
tap "支付成功"
pass 0.2
stop
server drop recharge.OnUpdatePayResult
start sdk_platform=PLATFORM_DEMO
login
pass 1.5
read main_ziyuan.zuanshishu = 45860
server got 4 recharge.UpdatePayResult
start sdk_platform=PLATFORM_DEMO
login
pass 1.5
server got 1 recharge.UpdatePayResult
read main_ziyuan.zuanshishu = 45860

# A store that tells the server itself.
start sdk_platform=PLATFORM_DEMO_INFORM
login
tap main_ziyuan.zengjia
tap product2
tap "成功，回执重复"
wait "另赠送12500钻石"
pass 2.5
read main_ziyuan.zuanshishu = 145860
server got 0 recharge.UpdatePayResult
tap closeButton

# Who is refused may ask again.
tap shouchong
server say recharge.OnAcceptFirstChargeGift is_success=false
wait "失败"
see activity_shouchong
tap "领取"
gone activity_shouchong
see "金币+18888"
not shouchong
tap huodong
tap "月卡"
wait "30天"
tap yueka.anniu
wait "钻石+120"
disabled yueka.anniu

# With a discount no price of the table matches. A request whose reply was lost takes no part.
start sdk_platform=PLATFORM_DEMO
login
note diamonds main_ziyuan.zuanshishu
tap main_ziyuan.zengjia
server drop recharge.OnReadyPay
tap product4
pass 11
server drop recharge.OnReadyPay
tap product1
pass 0.2
server say recharge.OnReadyPay order_id=1-10001-10 cost=20
wait "充值20元"
tap "支付成功"
pass 2
read main_ziyuan.zuanshishu = diamonds+300

# The same with a reply that comes late.
server drop recharge.OnReadyPay
tap product3
pass 12
server say recharge.OnReadyPay order_id=1-10001-11 cost=21
wait "充值21元"
