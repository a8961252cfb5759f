# The fixed account goes straight to the main screen. None of the tools is there for a player.
server fresh
start
wait zhanghao.loginbtn 60
tap zhanghao.zhanghao
type "anna"
login 1003 newcomer
server got 1 role.Login
server got role.Query

start develop view=fiexed_account dev_account=anna dev_password=opensesame window=battle-award
wait "领取奖励" 20
covered iconRoleBtn
server got 1 role.Login
server got 0 role.Query
picture harness-account
secret "opensesame"

server refuse center.login
start develop view=fiexed_account dev_account=anna
pass 2
server got 0 role.Login
server mend

start product view=map_viewer window=battle-award dev_account=anna
login 1001 newcomer
pass 2
see iconRoleBtn
# Developers' keys do nothing here, which "key" would not allow.
hold z
hold 112
pass 0.2
server got 0 activity.GetLimitRewardStatus
