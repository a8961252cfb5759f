# Every window of the hero, the camp and the blacksmith, on the narrowest screen and the widest.
screens 640 854
server fresh
start develop
login 1001 veteran
server set {"role": {"hero": {"badge_id": 1, "equips": [{"id": 105, "level": 55, "quality": 3, "prefix": 4, "normal_attack_rand": 1.3, "skill_attack_rand": 1.3, "holes": [{"pos": 1, "gem_id": 4}, {"pos": 2, "gem_id": 20}], "ench_stone_level": 5, "ench_stone_prefix": 5, "attr_one": 16, "attr_two": 9, "attr_three": 1, "attr_four": 6, "enchanting_rand": 93}]}}}
pass 0.1

tap iconRoleBtn
wait role_role
picture role
tap zhuangbei04.xinxi
wait "(普通副本掉落)"
picture role-tips
tap 20 20
tap huizhang
wait "全属性加成20.00%"
picture role-badge
tap 20 20
tap touxiang
wait role_role_i
picture role-attributes
tap role_role_i.anniu02
picture role-skills
tap role_role_i.anniu01
see "暴击"
tap role_role_i.anniu02
tap jineng03.annniu01
see role_roleskill_i.chuzhao01
picture role-skill
pass 0.5
tap 20 20
pass 0.3
tap 20 20
gone role_role_i
tap role_role.xunlian
wait manor_camp
picture camp
tap manor_camp.closeButton

window strengthen
wait "强化"
picture strengthen
tap manor_blacksmith.closeButton

window gems
wait "宝石镶嵌"
picture gems
tap baoshi01.button1
wait "宝石合成"
picture gem-composer
tap manor_blacksmith_gemsynthetic.closeButton
tap manor_blacksmith_gem.closeButton

window advance
wait card1
picture advance
tap card1
wait "基础属性"
picture advance-dialog
tap manor_blacksmith_sj_2.closeButton
tap card6
wait "改造路线"
picture advance-route
tap gaizaoluxian_tips.closeButton
tap manor_blacksmith_sj.closeButton

tap buildings.Strengthen
tap popup.anniu05
wait card1
picture enchant
tap card1
wait "完美附魔"
picture enchant-dialog
tap manor_blacksmith_fumo.closeButton
window stone-tips
wait "附魔成功率20.00%"
picture stone-tips
tap 20 20
tap manor_blacksmith_sj.closeButton

window role-viewed
wait "korrin的心"
not "技能训练"
picture role-viewed
tap role_role.closeButton
window equip-tips
wait "通用"
picture equip-tips
tap 20 20
window role-pieces
picture role-pieces
