# The potion, the pause and the way out. A window whose reply comes late doesn't open over another one.
server fresh
start
login 1003 veteran
server set role.mercenary_first_id=0 role.mercenary_second_id=0 role.vip.level=1
server slow vip.QueryVipGiftDaily 16
tap viplibao
wait "网络中断，请重试" 11
tap iconBagBtn
pass 6
tap closeButton
tap iconTranscriptBtn
tap copy1002
tap zhandou

# A notice that comes while the map loads is read in the dungeon.
server say chat.SystemNotice display_type=3 content=今晚维护
not "今晚维护"
wait subtip
tap "确定"
tap guide_jnjieshuo.anniu01
key back
not "退出游戏吗?"
tap potion.button1
wait "魔法已满"
tap joystick.skill1
pass 0.5
server slow copy.UseMP 0.5
tap potion.button1
tap potion.button1
wait "使用过快"
wait "回复魔法100"
read potion.shuliang = 11
server got 1 copy.UseMP copy_id=1002 sub=1
pass 1

# A potion whose reply got lost takes effect all the same.
gone "回复魔法100"
tap joystick.skill2
pass 0.5
server drop copy.OnUseMP
tap potion.button1
wait "回复魔法100"
read potion.shuliang = 10
pass 10
tap joystick.skill2
pass 0.5
server refuse copy.UseMP 401
tap potion.button1
wait "该场景使用蓝瓶不能超过3次"

# Everything stands still for five minutes, but the connection holds and the skills cool down.
tap hpline.exit
not "蓝瓶"
see "4分钟内完成"
see "血量高于50.00%"
picture dungeon-exit
pass 300
server got 1 copy.overSubCopy copy_id=1002
tap "取消"
pass 0.1
not dial2.seconds
tap hpline.exit
tap "确定"
wait copy1002
server got 1 copy.quitCopy

# Once the player has pushed the skill hints aside, they stay there.
tap copy1002
tap zhandou
wait joystick.attack
not guide_jnjieshuo.jineng01
