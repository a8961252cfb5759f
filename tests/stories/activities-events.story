# The windows of the timed events: claims, refusals and lost replies.
server fresh
start
login 1003 veteran
server set state.Recharges {"bought": [3, 8, 8]}
tap fengche
wait tier1.anniu
disabled tier2.anniu
tap tier1.anniu
wait "获得"
enabled tier1.anniu
server drop activity.AcceptPaymentSingle
tap tier1.anniu
wait "获取数据失败" 11
tap tier1.anniu
pass 0.2
disabled tier1.anniu

tap "累计充值"
server refuse activity.AcceptPaymentAccum 0
tap tier1.anniu
wait "领取累计充值奖励失败"
server drop activity.AcceptPaymentAccum
tap tier1.anniu
wait "没有回包" 11
server got 2 activity.AcceptPaymentAccum
# The first button now lies under the rules, where it takes no taps.
drag 400 100 400 200 1
pass 1
tap 660 330
pass 0.2
server got 0 activity.AcceptPaymentAccum
server set state.Tiers {"diamonds_spent": 100}
server drop activity.GetCostAccumStatus
tap "累计消费"
wait "获取数据失败" 11
tap "累计消费"
server drop activity.AcceptCostAccum
tap tier1.anniu
wait "服务器没有回包" 11
tap closeButton

tap seven_activity
server drop activity.AcceptSeqReward
tap tier1.anniu
wait "获取数据失败" 11
tap tier1.anniu
wait tier1.yilingqu
not btnsantian
tap closeButton
skip 1 day
pass 10.5
skip 1 day
tap seven_activity
tap btnsantian
wait "钻石+200"
see lingqusantian
tap closeButton

server set role.vip.level=7
wait viplibao
tap limit_activity
tap jineng01.annniu01
pass 0.3
tap 20 20
server drop activity.AcceptLimitReward
tap anniu01
wait "获取数据失败" 11
tap anniu01
wait "已领取"
tap closeButton

window sign-in-7
tap day1.claim
wait "金币+10000"
picture sign-in-7
tap closeButton
window sign-in-28
picture sign-in-28
tap closeButton
window energy-hand-out
tap "领取奖励"
wait "体力 +50"
picture energy-hand-out
tap closeButton
server set state.Recharges {"bought": [3, 3, 8, 8, 8, 8]}
window payment-week
server drop activity.AcceptPaymentSingle
tap tier1.anniu
wait "获取数据失败" 11
tap "冲关英雄"
picture payment-week
tap "战力排名"
picture payment-week-power
tap closeButton
window closed-test
picture closed-test
tap "广告语征集"
picture closed-test-slogan
