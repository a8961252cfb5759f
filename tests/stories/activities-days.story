# Eight days of signing in. What is due is taken once; on day 8 the rewards begin again.
server fresh
start
login 1003 midgame
tap huodong
tap "第 2 天"
tap "第 1 天"
wait "金币+10000"
tap "第 1 天"
pass 0.2
server got 1 viscosity.accept7Login id=1
server got 0 viscosity.accept7Login id=2

# A claim that is lost is shown as open again after ten seconds.
tap closeButton
skip 1 day
tap huodong
server drop viscosity.accept7Login
tap "第 2 天"
pass 10.5
tap "第 2 天"
wait "获得"
server got 2 viscosity.accept7Login id=2

# Day 3 gives the weapon of this hero's class.
tap closeButton
skip 1 day
pass 3
tap huodong
wait "权杖"
picture sign-in
tap "第 3 天"
wait "权杖X1"

tap closeButton
skip 1 day
tap huodong
tap "第 4 天"
pass 0.2
server got 1 viscosity.accept7Login id=4

tap closeButton
skip 1 day
tap huodong
tap "第 5 天"
pass 0.2
server got 1 viscosity.accept7Login id=5

tap closeButton
skip 1 day
tap huodong
tap "第 6 天"
pass 0.2
server got 1 viscosity.accept7Login id=6

tap closeButton
skip 1 day
tap huodong
tap "第 7 天"
pass 0.2
server got 1 viscosity.accept7Login id=7
see "钻石+588"

tap closeButton
skip 1 day
tap huodong
tap "第 1 天"
wait "金币+10000"
tap closeButton

# The day's tasks: one that the hero's growth finishes, and six that are given up.
tap iconTaskbtn
wait "调查任务1/7"
tap closeButton
server set task.onRoleDailyTask {"task_info": [{"id": 3001, "type": 3, "task_type": 3, "begin": 0, "cur": 0, "target": 300, "show_target": 300}]}
pass 10.5
see iconTaskTip
tap iconTaskbtn
wait "300/300"
picture task-done
server say task.OnSubmitTask code=0
wait "失败"
not "失败:"
server drop task.SubmitTask
tap "领取"
pass 11
enabled anniu01
server slow task 0.5 always
tap "领取"
tap 400 100
wait "调查任务2/7"
server mend
server got 2 task.SubmitTask
not iconTaskTip
tap "放弃"
tap "确定"
wait "调查任务3/7"
tap "放弃"
tap "确定"
wait "调查任务4/7"
tap "放弃"
tap "确定"
wait "调查任务5/7"
tap "放弃"
tap "确定"
wait "调查任务6/7"
tap "放弃"
tap "确定"
wait "调查任务7/7"
tap "放弃"
see "花费5体力放弃该任务，是否继续?"
tap "确定"
wait "今天调查已经结束，明天继续。"
picture tasks-over
