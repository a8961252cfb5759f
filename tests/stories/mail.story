# Reports under their own tabs, and a reward that is taken once.
screens 640 800 854
server fresh
start
login 1003 veteran

# The defence reports come after the veil has gone and the player has changed the tab.
server slow mail.getMailList 8
tap iconMailBtn
tap "攻击战报"
wait "慕容晴"
pass 8
tap "防御战报"
wait "月下独酌"
disabled row1.anniu02
see "不能复仇"
see hongdian3
picture mail-defence
touch "流浪的强盗"
wait "查看要塞"
not "查看资料"
tap "查看要塞"
wait "流浪的强盗"
picture mail-robot
tap visit.fanhui
wait "月下独酌"

# The attack reports come after the veil has gone and the player has switched back.
server slow mail.getMailList 8
tap "攻击战报"
tap "防御战报"
pass 4
see "月下独酌"
not "慕容晴"
tap "攻击战报"
wait "慕容晴"
not "复仇"
picture mail-attack
tap closeButton
server slow mail.getMailList 2
tap iconMailBtn
covered "月下独酌"
not "慕容晴"

tap "邮件"
wait mail3
read mail1.wenzi01 = "维护补偿"
read mail2.wenzi01 = "夜间防务提醒"
picture mail-list
finger 1 down "夜间防务提醒"
server say redpoint.SingleInfo
pass 0.1
finger 1 up
wait "近来强盗出没频繁"
tap "关闭"
see mail2.wenzi04
tap "维护补偿"
wait "钻石×200"
picture mail-reward
server slow redpoint.SingleInfo 1
server hurry mail.OnOperateMail
tap "领取"
wait "领取成功"
not "维护补偿"
gone hongdian3
tap closeButton
pass 1.5
read main_ziyuan.zuanshishu = 100200
server got 1 mail.GetReward id=2

# From a report to the raider's fortress.
tap iconMailBtn
wait "月下独酌"
touch "月下独酌"
tap "查看资料"
wait "Lv.68 月下独酌"
tap closeButton
touch "月下独酌"
tap "查看要塞"
gone plunder_grand
server got 1 view.findPlunderInfo roleId=9040 index=1
tap fanhui
wait "月下独酌"
tap closeButton
see iconMailBtn

# A list that got lost is not taken for an empty one, and the next tap asks again.
server drop mail.onGetSystemMailList
tap iconMailBtn
tap "邮件"
wait "网络中断，请重试"
not "暂无邮件"
tap "邮件"
wait "夜间防务提醒"
tap closeButton

server drop equip.OnOpenEquipList
tap iconBagBtn
tap "装备"
pass 1
tap "装备"
wait "四阶"
tap closeButton

# Who has lost points has lost, also when the report names no stars.
tap iconMailBtn
wait "月下独酌"
server say mail.onGetMailList {"type": 2, "list": [{"content": "{\"nick\":\"Bob\",\"score\":-10}"}]}
wait "Bob"
see row1.shibai01
tap closeButton
