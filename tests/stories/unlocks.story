# Groups open with the tutorial's steps, and are announced one at a time.
server fresh
screen 640
start
login 1001 locked
server set role.guide=3
wait "城堡&金矿&圣石矿"
see tupian01
see tupian03
see tupian05
not tupian02
pass 0.6
picture unlock-three
tap 20 240
gone guide_kaiqi

# The button comes with the animation after the tap.
server set role.guide=29
wait "副本"
pass 0.3
not iconTranscriptBtn
tap 20 240
see unlock
not iconTranscriptBtn
strip unlock 8 4
wait iconTranscriptBtn 1

# Three at once come one after another, and who taps quickly gets through them.
server set role.guide=146
wait "技能"
tap 20 240
wait "要塞"
tap 20 240
wait "掠夺"
tap 20 240
not guide_kaiqi
enabled iconDefenseBtn
see iconPlunderBtn

# What waits for one login does not show in the next.
server set manor.town.level=5
wait "怪物酒馆"
server kick
tap "确定"
login
pass 1
not guide_kaiqi
see iconPlunderBtn

# A building is announced when the player is there to see it appear.
server fresh
start
login 1003 newcomer
tap iconBagBtn
server set manor.town.level=2
pass 1
not "怪物酒馆"
tap closeButton
wait "怪物酒馆"
