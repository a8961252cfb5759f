# Sweeping a normal and an elite copy, and paying the cooldown away.
server fresh
start
login 1003 midgame
server set role.energy=18 role.gold=20
tap iconTranscriptBtn
server drop copy.select
tap copy1015
pass 0.2
tap zipane.guaji
read shuzi01 = 2
tap anniu01
read shuzi01 = 1
tap anniu02
tap anniu02
wait "需要更多的体力"
read wenzi04 = "消耗16体力"
pass 4
picture sweep-start

# A sweep that got lost can be tried again.
server drop copy.hangUp
tap guaji.guaji
wait "没有收到结果，请先查看是否已生效" 15
server got 1 copy.hangUp
tap copy1015
pass 0.2
tap zipane.guaji
tap guaji.guaji
pass 1.5
picture sweep-countdown
server got 0 copy.hangUp
wait "获得经验 : 64"
server got 1 copy.hangUp copy_id=1015 times=2
picture sweep-result
tap anniu01

# The energy is used up, and then the cooldown is in the way.
tap copy1015
tap zipane.guaji
wait "体力不足"
server set role.energy=200
pass 4
tap zipane.guaji
wait "扫荡功能冷却 :"
picture sweep-cooling
tap textbutton1
wait guaji.guaji
read shuzi01 = 5
server set role.hero.level=1 role.hero.exp=0
pass 0.2
tap guaji.guaji
wait shengji
picture sweep-level
tap anniu01

# Six diamonds are left, too few for another.
tap copy1015
pass 0.2
tap zipane.guaji
tap textbutton1
wait "钻石不足，马上充值吧!"
server got 1 copy.costResetHangUpTimes
tap closeButton

# The cooldown ends while the copy's window is open: there are sweeps again.
tap copy1015
pass 0.2
skip 16 minutes
tap zipane.guaji
wait guaji.guaji
read wenzi02 = 5
tap closeButton

# An elite copy counts its challenges, and sells more.
tap leftBtn
tap toElite
tap copy2001
pass 0.2
read tzcishushuzi = 8
tap zengjia
read label2 = 5
picture copy-challenge
tap textbutton1
pass 0.2
read tzcishushuzi = 9
tap guankaicon
wait "5分钟内完成"
picture copy-conditions
tap closeButton
tap zipane.guaji
read wenzi01 = 9
picture sweep-elite
tap closeButton

# Conditions that don't match the copy's stars may be another copy's, but not twice.
tap copy2001
pass 0.2
server say copy.onSelect challenge_times=7 buy_challenge_times=1 difficult="1"
pass 0.2
read tzcishushuzi = 9
server say copy.onSelect challenge_times=7 buy_challenge_times=1 difficult="1"
pass 0.2
read tzcishushuzi = 7

# Another price is shown before it is paid.
tap zengjia
read label2 = 10
server say copy.onSelect challenge_times=9 buy_challenge_times=2
pass 0.2
tap textbutton1
wait label2
read label2 = 15
server got 1 copy.buyChallengeTimes
