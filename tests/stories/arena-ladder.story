# The arena's three lists, taps on opponents, and what points and diamonds buy.
server fresh
start
login 1003 veteran
server set role.arena_rank=5 role.vip.level=0 role.arena_integral=4999
tap iconArenaBtn
tap paiming02.tiaozhan
wait "你不能挑战自己!"
finger 1 down paiming01.tiaozhan
finger 1 move paiming04.tiaozhan
finger 1 up
pass 3.5
server got 0 arena.startChallenge
picture arena-middle
tap arena_arena_0.anniu03
pass 0.7
not paiming01
wait paiming01 0.4
tap fanhui
tap 770 440  # the second half of a double tap

server set role.arena_rank=8
tap iconArenaBtn
wait paiming01
tap arena_arena_0.anniu03
pass 1.2
not paiming01
wait paiming01 0.4
tap fanhui

# Somebody beats the player while he looks at his opponents.
tap iconArenaBtn
wait paiming01
server got 3 arena.openMainWindow
server set role.arena_rank=2000
pass 1
server got 1 arena.openMainWindow
read zuoshang.shuzi = 2000
tap fanhui

tap iconArenaBtn
wait paiming01
tap arena_arena_0.anniu03
strip arena-climb 12 30
wait paiming01 0.7
tap paiming01.tiaozhan
pass 0.5
server got 0 arena.startChallenge
tap arena_arena_0.anniu03
pass 6.2
not paiming01
wait paiming01 0.7
tap "换一批"
server got 1 arena.changeBatch

tap zuoshang.anniu01
wait "确定购买1次挑战次数吗"
tap "确定"
wait "今日挑战次数:11"
tap zuoshang.anniu01
wait "可购买次数不足，请升级vip"

tap arena_arena_0.anniu02
tap baoxiang01.anniu02
wait "积分不足,无法购买"
server got 0 arena.exchangeIntegral
server set role.arena_integral=5000
server slow role.Update 1
server hurry arena.onExchangeIntegral
tap baoxiang01.anniu02
pass 4
server got 1 arena.exchangeIntegral box_id=1
tap 30 240
pass 0.5
read ziyuan01.wenzi04 = 0
tap closeButton
tap fanhui

server set role.arena_rank=2
tap iconArenaBtn
wait paiming01
not "换一批"
tap arena_arena_0.anniu01
tap huizhan01.anniu02
wait "亲!排名第3才能领取哦！加油吧"
tap huizhan02.anniu01
wait "主角全属性加成8.00%"
tap 400 240
gone "主角全属性加成8.00%"
tap huizhan02.anniu02
wait "领取徽章成功"
tap huizhan02.anniu02
wait "已领取"
server got 1 arena.getBadge
tap closeButton
tap "查看排行榜"
pass 1
tap 400 345
tap "查看资料"
server got 1 view.search
tap closeButton
see arena_paihang
tap arena_paihang.closeButton
tap fanhui

# The badge lasts a week, also for a player who stays online.
tap iconRoleBtn
see huizhang
tap role_role.closeButton
skip 7 days
pass 10
tap iconRoleBtn
wait role_role
not huizhang
