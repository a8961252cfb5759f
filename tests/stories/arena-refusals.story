# What the arena says when the server refuses or the diamonds run out, and a box with several prizes.
server fresh
start
login 1003 veteran
server set role.gold=1
tap iconArenaBtn
wait paiming04.tiaozhan
tap zuoshang.anniu01
tap "确定"
wait "钻石不足"
server got 0 arena.buyChallengeTimes
tap "购买"
wait product1
tap closeButton
covered chat_chat.open

server say arena.onArena code=6
wait "挑战的人正在挑战或者被挑战中"
tap arena_arena_0.anniu02
tap baoxiang03.anniu02
wait "vip功能未解锁"
server set role.vip.level=1
server refuse arena.exchangeIntegral 71
tap baoxiang01.anniu02
wait "兑换宝箱时积分不足"
tap baoxiang03.anniu02
pass 4
picture arena-prizes
tap "确定"
read ziyuan01.wenzi04 = 10000
tap closeButton

server say arena.onOpenMainWindow challenge_remain_time=3600 cancel_cooldown_need_gold=10
wait "挑战冷却 60:00"
tap "重置"
wait "钻石不足，马上充值吧!"
picture arena-recharge
tap "充值"
gone "充值吗?"
server got 0 arena.cancelCooldown
