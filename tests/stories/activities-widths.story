# The windows of activities, recharge, VIP and tasks at every width.
screens 640 800 854
server fresh
start sdk_platform=PLATFORM_DEMO
login 1002 midgame
server set role.vip.level=3 role.vip.can_award=1 role.vip.growth_value=380
tap huodong
wait "第 1 天"
picture activities
tap "体力奖励"
wait "+50"
picture activities-energy
tap "激活码"
picture activities-code
tap "月卡"
picture activities-card
tap closeButton
tap fengche
tap "累计充值"
pass 0.2
picture week
tap "在线奖励"
picture week-online
tap closeButton
tap seven_activity
wait tier1
picture seven-days
tap closeButton
tap limit_activity
wait "主动技能"
picture limited-gift
tap closeButton
tap viplibao
wait "VIP3每日登录奖励"
picture vip-gift
tap closeButton
tap iconTaskbtn
wait "调查任务1/7"
picture task
tap closeButton
tap shouchong
picture first-recharge
tap anniu
wait product1
picture recharge
tap "特权"
wait "(未获得)"
picture vip
