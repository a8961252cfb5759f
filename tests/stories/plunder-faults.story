# Shortages, lost replies and a change of mind each end where the player can go on.
server fresh
start
login 1002 midgame
server say plunder.Notify is_special=1 score=77
tap "确定"
server drop plunder.onGetInfo
tap iconPlunderBtn
tap "寻找对手"
pass 0.2
server got 2 plunder.getInfo
server say plunder.OnGetPlunderToken plunder_token=1
tap "寻找对手"
wait "掠夺币不足"
enabled textbutton1
server say plunder.OnGetPlunderToken plunder_token=20

# He closes the window while the animation plays.
tap "寻找对手"
tap plunder_searchprompt.closeButton
pass 3
server got 0 plunder.match

# The player has to give up his shield first, and is asked only if he can pay for the search.
server set role.protected.remain=600
tap iconPlunderBtn
wait "每次寻找消耗2枚掠夺币"
server say plunder.OnGetPlunderToken plunder_token=1
tap "寻找对手"
wait "掠夺币不足"
not "你还在保护期中，掠夺会使保护失效。"
tap "寻找对手"
tap "取消"
server refuse plunder.cancelProtected
tap "寻找对手"
tap "确定"
pass 0.2
enabled textbutton1
not plunderBeginBtn
tap "寻找对手"
tap "确定"
wait plunderBeginBtn
server got 2 plunder.cancelProtected

# Who can't pay a mercenary isn't asked first whether to take him out of the dungeons' team.
server set manor.town.silver=0 manor.silver_repository.store=0
tap deploy.slot1
tap "铁锅老樊"
tap "确定"
pass 0.2
picture plunder-poor
not "佣兵正在上阵中，是否取消上阵?"
tap closeButton

# A refused search for the next rival leaves the one who was found.
server refuse plunder.match 600
tap plunderNextBtn
wait "掠夺匹配不到玩家"
see fortress
enabled plunderBeginBtn

# No raid starts while a match is pending. After a lost one the next tap shows the rival whom the player has paid.
pass 58
server drop plunder.onMatch
tap plunderNextBtn
pass 5
not fortress
server got 0 plunder.begin
note stones resource.ziyuanshu02
wait "网络中断，请重试"
server got 1 plunder.match is_first=1
tap plunderNextBtn
wait fortress
read resource.ziyuanshu02 = stones
server got 1 plunder.match is_first=1
enabled plunderBeginBtn
tap plunderNextBtn
pass 30
server got 0 plunder.begin

# The first raid gets no reply, and news of two raids on the player wait for its end. The second begins clean, and
# costs diamonds.
server drop plunder.over
tap plunderBeginBtn
wait magic101
server say plunder.Notify {"item": [{"level": 9, "nick": "阿花", "after_plunder_time": 1}]}
server say plunder.Notify {"is_special": 1, "item": [{"level": 8, "nick": "阿牛", "after_plunder_time": 1}]}
tap raid.exitBtn
not "确定要退出掠夺?"
pass 4
tap raid.exitBtn
tap "确定"
wait plunder_promptresult
tap "确定"
wait "你的城镇在你不在的时候遭到了掠夺。"
see "Lv.9 阿花"
see "Lv.8 阿牛"
not "1秒前"
tap "确定"
server set role.gold=500
tap "立刻掠夺"
wait "钻石立刻掠夺吗？"
see "1600圣石和"
picture plunder-price
tap "确定"
wait plunderBeginBtn
tap target.exitBtn
wait iconPlunderBtn
not iconPlunderBtnlayer
tap iconPlunderBtn
tap "寻找对手"
tap plunderBeginBtn
wait magic101
pass 4
not clock.xingxing01
server got 2 plunder.begin

# He is gone in the middle of it, and somebody is raiding him when he comes back.
server set plunder.remain=14
start
login
wait "预计剩余时间："
wait timer1
picture plunder-raided
gone "预计剩余时间：" 15

# A raid on him that was broken off is settled while the next one goes on, which ends with its own report.
server set role.nick=Anna
start
wait zhanghao.loginbtn 60
companion joins Bob 1001 midgame
companion sends plunder.match "is_first: 1 account: 'Anna'"
companion sends plunder.begin
skip 10 minutes
server set plunder.remain=100
login
wait "预计剩余时间："
companion sends plunder.getInfo
pass 1.5
see "预计剩余时间："
server say plunder.Notify {"is_special": 1, "item": [{"level": 9, "nick": "阿花", "after_plunder_time": 1}]}
wait "Lv.30 Bob"
tap "确定"
not "预计剩余时间："
