# Whatever lies on the screen, the player can leave the game; and he never does by accident.
server fresh
start
wait zhanghao.loginbtn 60
picture way-out-login
tap zhanghao.loginbtn
wait zhanghao.serverpane
tap zhanghao.fanhui
tap 760 440  # the second half of a double tap
pass 1
tap zhanghao.loginbtn
server drop role.Query
tap zhanghao.button1
wait "努力加载中"
key back
tap "取消"
not "退出游戏吗?"
key back
tap "确定"
ended

start
login 1001 newcomer
server close
wait "网络中断，请重试"
key back
wait "退出游戏吗?"
picture way-out-question
tap "取消"
see "网络中断，请重试"

# A maintenance begins while the connection is lost, and has a long text.
start
login
server maintenance 5 为了给各位勇士带来更好的体验，服务器将进行停机维护。维护期间无法登录游戏，请各位提前下线，以免造成损失。本次维护将开放新的章节，调整竞技场的奖励，并修复若干已知问题。维护结束后，每位勇士都会收到一份补偿，请留意邮箱。如果维护未能按时完成，开服时间将会顺延。感谢各位的理解与支持，我们战场上见。
pass 1
server close
pass 5
tap "确定"  # of the lost connection
pass 4
wait gundong
picture way-out-maintenance
key back
tap "取消"
tap tuichu
ended
