# From the portrait to the training camp, and a training with every kind of answer.
server fresh
start
login 1001 midgame
server set role.military_exploit=3100 manor.training.level=3
pass 0.1
tap iconRoleBtn
note power role_role.zhanli
tap "技能训练"
read jineng02.wenzi10 = "Lv.20崩山钻"
read manor_camp.zhanli = 400

# The second tap comes too soon.
tap skill2
tap manor_camp.anniu01
tap manor_camp.anniu01
pass 1.2
server got skill.Upgrade skill_id=101
read skill2.strokelabel1 = "Lv.21"
read skill1.strokelabel1 = "Lv.20"
read manor_camp.zhanli = 460
read manor_camp.subpane5.shuzi = 2090

server refuse skill.Upgrade 206
tap manor_camp.anniu01
pass 0.5
read skill2.strokelabel1 = "Lv.21"

# The push alone is enough to show the new level.
server drop system.Success
tap manor_camp.anniu01
pass 0.5
read skill2.strokelabel1 = "Lv.22"
read manor_camp.subpane5.shuzi = 1020

tap manor_camp.anniu01
wait "军功不足"
read skill2.strokelabel1 = "Lv.22"
pass 4

server set {"role": {"hero": {"skills": [{"id": 101, "level": 25}, {"id": 102, "level": 20}, {"id": 103, "level": 80}, {"id": 104, "level": 20}]}}}
wait "训练营到4级可升级"
read bnshengji.labelatlas1 = 1350
not manor_camp.anniu01
picture camp-cap
tap skill3
see "已是最高级"
see manor_camp.chuzhao01
not "当前强化上限"
picture camp-top

tap manor_camp.closeButton
tap iconRoleBtn
read role_role.zhanli > power
tap role_role.closeButton

# The territory's building opens the camp too, again and again.
tap buildings.Skill
tap popup.pushbutton1
tap manor_camp.closeButton
tap buildings.Skill
tap popup.pushbutton1
wait manor_camp
