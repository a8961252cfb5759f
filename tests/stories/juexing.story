# From no awakening to the first stage: conditions, shreds, the giant and its skills.
server fresh
start develop
login 1001 newcomer
window awakening
disabled "进阶"
read jurenhua.shuzi02 = "0/10"
see "变身有效时间：9秒"
picture awakening-locked
tap jurenhua.pingjia04
see "第2件装备强化等级达到或高于8级"
picture awakening-condition
tap giant_giant_5.closeButton
tap jurenhua.daoju01
see "一阶碎片"
tap 20 240

# The server sees the better equipment and gives the grades.
server set {"giant": {"giant_shred": [{"id": 1001, "count": 12}]}}
server set {"role": {"hero": {"equips": [{"id": 105, "quality": 2, "level": 8}, {"id": 101, "quality": 2, "level": 8}]}}}
wait "12/10"
read jurenhua.shuzi01 = "12/10"

# A lost request can be repeated.
server drop giant.Upgrade
tap "进阶"
pass 6
tap "进阶"
pass 0.4
picture awakening-effect
wait "变身有效时间：12秒"
read jurenhua.shuzi02 = "0/20"
picture awakening-first

tap jurenhua.juren
picture awakening-skills
not jineng.jineng06
tap jineng.jineng05
see "主角造成的伤害提高15%"
picture awakening-passive
tap 20 240
tap jineng.jineng01
picture awakening-active
tap 20 240
tap giant_giant_10.closeButton
tap jurenhua.anniu01
tap giant_giant_8.closeButton
tap giant_giant.closeButton

server set giant.star=5
pass 0.1
window awakening
not "进阶"
picture awakening-top
