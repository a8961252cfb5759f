# A rival who is paid for stays the player's, whatever becomes of the reply, the window or the game.
server fresh
start
login 1003 veteran
server set state.Plunder tokens=3
server set manor.town.jewel=13000 manor.jewel_repository.store=0
tap iconPlunderBtn
wait "每次寻找消耗2枚掠夺币"

# The reply is lost, and the window closed before it is missed.
server drop plunder.onMatch
tap "寻找对手"
pass 3
tap plunder_searchprompt.closeButton
tap iconPlunderBtn
wait "上次的寻找仍然有效"
picture plunder-paid
tap "寻找对手"
wait plunderBeginBtn
read resource.ziyuanshu00 = 1
read resource.ziyuanshu02 = 200
note coins rival.shuzi01
tap target.exitBtn

# The game is started anew.
start
login
tap iconPlunderBtn
tap "寻找对手"
wait plunderBeginBtn
read rival.shuzi01 = coins
read resource.ziyuanshu00 = 1
read resource.ziyuanshu02 = 200
tap target.exitBtn

# He comes too late for the window, which was closed, and is raided for his coins. The result gets no reply.
tap iconPlunderBtn
server slow plunder.onMatch 14
tap "寻找对手"
pass 10
tap plunder_searchprompt.closeButton
tap iconPlunderBtn
pass 5
not plunderBeginBtn
tap "寻找对手"
tap plunderBeginBtn
wait magic101
pass 4
server drop plunder.onOver
fight plunder_promptresult
pass 8
see plunder_promptresult.m_commonSprite0
not subpane1.labelatlas1
picture plunder-unanswered
tap "确定"
wait "立刻掠夺"

# A lost reply has also ended the cooldown. The window that is still open asks for neither price again.
server set state.Plunder tokens=2
server set role.gold=500 manor.town.jewel=13000
tap plunder_searchprompt.closeButton
tap iconPlunderBtn
server drop plunder.onMatch
tap "立刻掠夺"
tap "确定"
wait "上次的寻找仍然有效" 12
server set role.gold=0
pass 5
tap "寻找对手"
wait plunderBeginBtn

# Somebody else has raided him first.
server refuse plunder.begin 600
tap plunderBeginBtn
wait "掠夺匹配不到玩家"
wait "上次的寻找仍然有效"
tap "寻找对手"
wait plunderBeginBtn
read resource.ziyuanshu02 = 200

# A result that is missed in the next raid doesn't end that one.
server set state.Plunder tokens=4
server set role.gold=5000 manor.town.jewel=30000
server drop plunder.onOver
tap plunderBeginBtn
wait magic101
pass 4
tap raid.exitBtn
tap "确定"
tap plunder_promptresult.textbutton1
tap "立刻掠夺"
tap "确定"
tap plunderBeginBtn
wait "没有收到结果，请先查看是否已生效" 12
pass 2
tap raid.exitBtn
tap "确定"
wait plunder_promptresult.subpane1.labelatlas1
