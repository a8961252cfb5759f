# A team is placed by touch and taken into the battle; a start that fails can be tried again.
server fresh
start
login 1003 veteran
server set role.mercenary_first_id=0 role.mercenary_second_id=0
tap iconTranscriptBtn
tap copy1002
pass 0.3
picture copy-empty-team
tap slot1
tap "铁锅老樊"
tap "确定"
wait slot1.roleicon
server got 1 deploy.deployMercenary id=6 to=2 type=1

# A card of the team moves only after a question, and leaves its old place.
tap slot2
tap "铁锅老樊"
tap "确定"
wait "佣兵正在上阵中，是否取消上阵?"
tap "确定"
wait slot2.roleicon
not slot1.roleicon
tap slot1
tap "稻草阿满"
tap "确定"
wait slot1.roleicon

tap slot3
disabled textbutton1
tap "毒之精灵"
picture copy-spirits
tap textbutton2
wait shuxing01
picture copy-spirit-info
tap closeButton
tap textbutton1
wait slot3.roleicon
picture copy-team

# What the server refuses changes nothing, and a lost reply is made up for.
server refuse deploy.delDeployInfo
tap slot1
pass 4
see slot1.roleicon
same
server drop deploy.onDeployMercenary
tap slot2
gone slot2.roleicon
tap slot2
tap "铁锅老樊"
tap "确定"
wait slot2.roleicon
gone "网络中断，请重试" 10
same
server got 2 deploy.delDeployInfo

# A tap on a place that is filled empties it.
tap slot1
gone slot1.roleicon
server got 1 deploy.delDeployInfo pos=2 type=1
tap slot1
tap "稻草阿满"
tap "确定"
wait slot1.roleicon

server refuse copy.start
tap zhandou
pass 0.2
server got 1 copy.start
server set role.energy=4
pass 0.2
tap zhandou
wait "你没有足够的体力"
tap "确定"
server set role.energy=5
server drop copy.start
pass 0.2
touch zhandou
touch zhandou
pass 11
server got 1 copy.start
tap zhandou
gone shijieditu
server got 1 copy.start copy_id=1002
wait joystick.attack
pass 1
picture copy-team-battle
