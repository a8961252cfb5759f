# The map doesn't open over what the player does when its list comes too late.
server fresh
start
login 1003 midgame
server slow copy.getList 5
tap iconTranscriptBtn
pass 2
covered iconBagBtn  # and in sight, whichever other replies have come
wait iconBagBtn 4
tap iconBagBtn
pass 3
tap closeButton
wait iconTranscriptBtn

# Nor does a fight begin that he has given up.
tap iconTranscriptBtn
tap copy1015
server slow copy.onStart 12
tap zhandou
wait "网络中断，请重试" 12
tap closeButton
tap exitBtn
tap iconBagBtn
pass 9
tap closeButton

# Nor when he has asked to explore by then.
tap iconTranscriptBtn
tap copy1015
server slow copy.onStart 12
tap zhandou
wait "网络中断，请重试" 12
tap closeButton
tap tansuo
wait joystick 15
pass 15
see joystick
server got 0 copy.startSubCopy
start
login

# The random copy's button and the reward copies show what is left to wait.
server drop copy.QueryRandomCopy
tap iconTranscriptBtn
pass 0.2
server say copy.OnQueryRandomCopy retcode=1 max_times=3 used_times=3 remain_time=603
tap tansuo
wait "冷却中"
read cishu = "10:03"
skip 10 minutes
pass 3
read cishu = "0/3"
tap tansuo
wait "当天次数已用完"

tap leftBtn
tap toElite
tap copy4001
pass 0.2
server say copy.onSelect challenge_times=6 reward_cd_time=5
wait lengqueshijian
not zhandou
tap closeButton
pass 1
see jiangli_lengq
picture worldmap-cooldown
gone jiangli_lengq 5
tap copy4001
wait zhandou

# The conditions of one copy, told late, are not shown as those of the next.
server fresh
start
login 1003 veteran
tap iconTranscriptBtn
server slow copy.select 2
tap copy1002
tap closeButton
server drop copy.select
tap copy1007
tap guankaicon
pass 2
not "副本通关"
tap guankaicon
see wancheng01
not wancheng03
