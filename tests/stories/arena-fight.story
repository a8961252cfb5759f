# Win and climb; lose, read the comparison and clear the cooldown.
screens 640 854
server fresh
start
login 1003 veteran
server set role.arena_rank=45
tap iconArenaBtn
wait "今日挑战次数:10"
tap paiming01.tiaozhan
wait countdown
key back
not "退出游戏吗?"
pass 3.5
picture arena-count
gone countdown 1
pass 2
strip arena-fight 8 20
wait daojishi 120
server got 1 arena.endChallenge status=1
pass 1
picture arena-won
gone daojishi 6
wait "今日挑战次数:9"
read zuoshang.shuzi < 45
not arena_duibi
tap fanhui

server set role.arena_rank=9 role.hero.level=5
tap iconArenaBtn
tap paiming01.tiaozhan
wait daojishi 180
server got 1 arena.endChallenge status=0
tap 400 60
wait arena_duibi
pass 0.3
picture arena-comparison
tap "升级技能"
tap closeButton
tap closeButton
tap paiming02.tiaozhan
wait "挑战冷却中!"
tap xinxi02.anniu01
see "失败！"
pass 0.3
picture arena-log
tap xinxi01.anniu01
see xinxi02.anniu01
tap "重置"
tap "确定"
wait "今日挑战次数:8"
