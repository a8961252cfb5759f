# Bob raids the fortress that Anna has built. At her next login she hears of it, and takes revenge.
server fresh
player anna
start
login 1003 midgame
server set role.nick=Anna
server set plunder.score=0
tap iconDefenseBtn
tap showBuildBtn
tap card2
tap confirm_icon
server got 1 defence.deploy id=1007
stop
skip 10 minutes

player bob
start develop
login 1001 veteran
server set role.nick=Bob
server set role.vip.level=3
tap iconPlunderBtn
tap account
type "Anna"
key enter
tap "寻找对手"
wait plunderBeginBtn
see "Anna  Lv."
tap deploy.slot1
tap "铁锅老樊"
tap "确定"
wait "是否花费选择佣兵上阵"
tap "确定"
wait slot1.roleicon
tap deploy.slot1
gone slot1.roleicon
tap plunderBeginBtn
wait magic101
pass 4
fight plunder_promptresult
pass 0.2
server got 1 plunder.begin
server got plunder.deleteMonster
server got 1 plunder.over winner=1
pass 1.5
picture plunder-won
tap "确定"
wait "立刻掠夺"

player anna
start
login
wait "你的城镇在你不在的时候遭到了掠夺。"
see "Bob"
picture plunder-report
tap "确定"
wait "Bob晋升为VIP3"
tap iconMailBtn
read row1.mingzi = "Bob"
read row1.shuzi02 = 0
see row1.shibai01
not row1.chenggong01
not row1.role02
tap row1.anniu02
tap "确定"  # she gives up her shield
wait plunderBeginBtn
not plunderNextBtn
tap target.exitBtn
tap row1.anniu02
wait plunderBeginBtn
pass 61.5  # the countdown starts it
wait magic101
server got 1 plunder.begin is_revenge=1 mail_index=1
pass 4
tap raid.exitBtn
tap "确定"
wait plunder_promptresult
pass 0.3
picture plunder-lost
tap "确定"
wait "已复仇"
tap "攻击战报"
wait row1.shibai01

# She has heard of Bob's VIP level, once.
start
login
pass 2
not "Bob晋升为VIP3"
