# A search, the next target, a team, a raid with a magic, its result, and the way back.
start
login 1001 veteran
tap iconPlunderBtn
wait "寻找对手"
read ziyuanshu01 = 20
picture plunder-search
tap help
wait "寻找对手会消耗掠夺代币"
tap system_youxishuoming.closeButton
tap "寻找对手"
pass 0.3
picture plunder-matching
wait plunderBeginBtn
server got 1 plunder.match is_first=1
tap plunderNextBtn
disabled plunderBeginBtn
pass 2
server got 1 plunder.match is_first=0
read resource.ziyuanshu00 = 16
note coins resource.ziyuanshu01
tap deploy.slot3
tap "毒之精灵"
tap textbutton1
tap "确定"
wait slot3.roleicon
read resource.ziyuanshu01 = coins-1080
tap deploy.slot1
see "16500"
tap "铁锅老樊"
tap "确定"
wait "是否花费选择佣兵上阵"
tap "确定"
wait slot1.roleicon

# Who is withdrawn comes back for free.
note coins resource.ziyuanshu01
tap deploy.slot1
gone slot1.roleicon
tap deploy.slot1
not "16500"
tap "铁锅老樊"
tap "确定"
wait slot1.roleicon
read resource.ziyuanshu01 = coins
picture plunder-target
tap plunderBeginBtn
wait magic101
pass 4.2
server got 1 plunder.begin
tap magic101
read magic101.count = 2
server got 1 plunder.UseMagic id=101
picture plunder-raid
server slow plunder.onOver 1
fight plunder_promptresult
not plunder_promptresult.m_commonSprite1
pass 2.5
server got 1 plunder.over
picture plunder-result
tap "确定"
wait "立刻掠夺"
picture plunder-cooldown

# The team lasted one raid.
tap "立刻掠夺"
tap "取消"
tap "立刻掠夺"
tap "确定"
wait plunderBeginBtn
not slot1.roleicon
not slot3.roleicon
tap target.exitBtn
wait iconPlunderBtn
server got 1 plunder.leaveMatch
