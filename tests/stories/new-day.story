# At five in the morning the screens that are open ask for the new day, and the buttons of past events go.
server fresh
start
login 1003 veteran
server set state.SevenDays first_day=16198
server set role.vip.level=2
wait seven_activity
tap main_ziyuan.btnbuysilver
wait "20/20"
tap btnbuy
wait "19/20"
skip 12 hours
pass 5
see "19/20"
skip 7 minutes
wait "20/20" 8
tap closepane
pass 1
not seven_activity
not limit_activity

tap huodong
wait "第 2 天"
skip 23 hours
tap "体力奖励"
wait "+50"
enabled tili.anniu
skip 1 hour
pass 5
disabled tili.anniu
server got 2 viscosity.getLoginList
tap closeButton

tap iconTaskbtn
pass 1
skip 1 day
pass 5
server got 2 task.GetRoleDailyTask
tap closeButton

tap iconArenaBtn
wait paiming01
skip 1 day
pass 5
server got 2 arena.openMainWindow
tap fanhui

tap iconTranscriptBtn
wait tansuo
tap toElite
tap copy2001
wait tzcishushuzi
skip 1 day
pass 5
server got 2 copy.QueryRandomCopy
server got 2 copy.select copy_id=2001
tap closeButton
