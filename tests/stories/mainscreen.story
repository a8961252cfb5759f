# The menu, the resource bar, the clock, red dots, the marquee and the online reward.
server fresh
start
login 1002 newcomer
server got bag.Get

# The menu slides out and in; a tap during a slide changes nothing.
tap iconMoreBtn
disabled iconRoleBtn
tap iconMoreBtn
pass 0.6
not iconRoleBtn
not iconFriendBtn
tap iconMoreBtn
pass 0.6
see iconFriendBtn
enabled iconRoleBtn

# Coins roll for a second, and a second roll goes on from what is shown. Diamonds jump.
server set manor.town.silver=100
pass 1.2
server set manor.town.silver=160 role.gold=777
pass 0.5
read main_ziyuan.zuanshishu = "777"
read main_ziyuan.subpane1.ziyuanshu > 120
read main_ziyuan.subpane1.ziyuanshu < 140
server set manor.town.silver=260
pass 0.1
read main_ziyuan.subpane1.ziyuanshu > 120
read main_ziyuan.subpane1.ziyuanshu < 155
pass 1
read main_ziyuan.subpane1.ziyuanshu = "260"

# The last two seconds of protection are not shown.
server set role.protected.remain=4 role.friend=3
wait baohuqi.tianshu
not baohuqi.wu
wait baohuqi.wu 2.5
wait iconFriendtip 2
read iconFriendNum = "3"
server set role.friend=0
gone iconFriendtip 2

server set mail.onGetSystemMailList {"list": [{"id": 1, "is_read": 0}]}
wait iconMailTip
server set mail.onGetSystemMailList {"list": []}
gone iconMailTip

server announce 今晚八点，竞技场双倍积分，欢迎各位领主前来挑战！
wait gonggao
pass 4
picture marquee
gone gonggao 6

# The online reward counts down, is accepted with a tap, and the next one begins.
see online_time
stop
server set state.OnlineReward online=288
server set activity.OnIsOpen is_open=true
server set role.vip.level=1 plunder.cd_time=3700
start
login
wait online_time
gone online_time 13
tap online_reward
wait online_time
server got 1 activity.AcceptOnlineReward
pass 1.1
read main_ziyuan.subpane1.ziyuanshu = "3260"
picture online-reward
server set role.gold=800
pass 0.1
see iconPlunderBtnlayer         # the wait for the next raid stays in view when other things change

# The other buttons of that row are there as far as the server offers them, also when the screen was built anew while
# the first replies were lost.
see seven_activity
see limit_activity
server drop activity.IsOpen
server drop activity.GetOnlineRewardStatus
start
login
not seven_activity
server close
tap "确定"
login
wait seven_activity 1
see limit_activity
see online_reward
not chongzhi
server drop activity.GetPaymentSingleStatus
tap fengche
server say activity.OnGetPaymentSingleStatus isopen=false
wait "没有开放的活动"

window guide_sprite
pass 1.1
read caption = "时间"
pass 13
picture guide-sprite
tap 20 240
not caption
