# A lost or refused result leads back to the arena; a relogin in the fight sends none.
server fresh
start
login 1003 veteran
server set role.arena_rank=49
tap iconArenaBtn
wait paiming04
server say arena.onStartChallenge key=1 hero.id=77
wait "对手数据异常，无法挑战"
server drop arena.onEndChallenge
tap paiming04.tiaozhan
wait "挑战结果提交失败" 120
server got 1 arena.endChallenge
server refuse arena.endChallenge
tap paiming04.tiaozhan
wait countdown
wait "挑战结果提交失败" 120
server got 1 arena.endChallenge
tap "重置"
tap "确定"
wait zuoshang.anniu01

tap paiming04.tiaozhan
wait countdown
server close
pass 30
server got 0 arena.endChallenge
