# After a lost reply the next tap asks again. A lost or refused result leads back to the arena; a relogin in the
# fight sends none.
server fresh
start
login 1003 veteran
server set role.arena_rank=2
server drop arena.onOpenBadgeWindow
tap iconArenaBtn
tap arena_arena_0.anniu01
tap huizhan02.anniu02
tap huizhan02.anniu02
wait "领取徽章成功"
tap closeButton
tap fanhui

server set role.arena_rank=49
server drop arena.onOpenMainWindow
tap iconArenaBtn
tap "换一批"
wait "今日挑战次数:10"
server drop arena.onStartChallenge
tap paiming04.tiaozhan
pass 5
server say arena.onStartChallenge key=1 hero.id=77
wait "对手数据异常，无法挑战"
server drop arena.onEndChallenge
tap paiming04.tiaozhan
wait "没有收到结果，请先查看是否已生效" 120
server got 1 arena.endChallenge
server refuse arena.endChallenge
tap paiming04.tiaozhan
wait countdown
wait "挑战结果提交失败" 120
server got 1 arena.endChallenge
wait zuoshang.anniu01

tap paiming04.tiaozhan
wait countdown
server close
pass 30
server got 0 arena.endChallenge
