# After a lost reply the player is told, and a letter whose rewards were taken is gone.
server fresh
start
login 1003 veteran
tap iconMailBtn
tap "邮件"
tap "维护补偿"
pass 0.2
server drop mail.OnOperateMail
tap "领取"
wait "没有收到结果，请先查看是否已生效" 11
gone "维护补偿"
tap closeButton
read main_ziyuan.zuanshishu = 100200

# The reply to a revenge comes late. It opens the raid in the mailbox in which it was asked for, and in no other.
tap iconMailBtn
wait "月下独酌"
drag 400 100 400 400 0.5
pass 1
gone "网络中断，请重试"
server slow plunder.onRevenge 14
tap row3.anniu02
wait "网络中断，请重试" 12
tap closeButton
tap iconMailBtn
wait "月下独酌"
drag 400 100 400 400 0.5
pass 4
not plunderBeginBtn
server slow plunder.onRevenge 13
tap row3.anniu02
wait "网络中断，请重试" 12
tap row3.anniu02
wait plunderBeginBtn 3
server got 2 plunder.revenge rival_id=9043
tap target.exitBtn

# A shield is given up for it. A tap on the open tab leaves the list where it is.
wait "月下独酌"
drag 400 100 400 400 0.5
pass 1
touch "防御战报"
server set role.protected.remain=600
tap row3.anniu02
wait "你还在保护期中，复仇会使保护失效。"
tap "确定"
wait plunderBeginBtn
not plunder_grand
server got 1 plunder.cancelProtectedForRevenge
server got 1 plunder.revenge rival_id=9043
tap plunderBeginBtn
wait magic101
pass 4.2
server got 1 plunder.begin is_revenge=1 mail_index=3
