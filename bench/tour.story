# What bench_screens plays: every screen and window of a veteran, there and back. A remark names the screen that the
# next line opens.

server notice 各位领主：新的赛季已经开始，登录即可领取丰厚奖励。
server set {"role": {"hero": {"badge_id": 1, "equips": [{"id": 105, "level": 55, "quality": 3, "prefix": 4, "normal_attack_rand": 1.3, "skill_attack_rand": 1.3, "holes": [{"pos": 1, "gem_id": 4}, {"pos": 2, "gem_id": 20}], "ench_stone_level": 5, "ench_stone_prefix": 5, "attr_one": 16, "attr_two": 9, "attr_three": 1, "attr_four": 6, "enchanting_rand": 93}]}}}
include ../tests/stories/parts/full-bag.story
server set role.mercenary_first_id=0 role.mercenary_second_id=0 role.energy=10 role.vip.level=3 role.vip.can_award=1
pass 4

# hero
tap iconRoleBtn
# equipment tips
tap zhuangbei04.xinxi
tap 20 20
# badge
tap huizhang
tap 20 20
# hero's attributes
tap touxiang
# hero's skills
tap role_role_i.anniu02
# skill info
tap jineng03.annniu01
pass 0.5
tap 20 20
pass 0.3
tap 20 20
gone role_role_i
# training camp
tap role_role.xunlian
tap manor_camp.closeButton

# awakening
tap iconGiantBtn
# awakening's stages
tap jurenhua.anniu01
tap giant_giant_8.closeButton
# giant's skills
tap jurenhua.juren
tap giant_giant_10.closeButton
tap giant_giant.closeButton

# bag
tap iconBagBtn
# bag's equipment
tap "装备"
# bag's gems
tap "宝石"
# gem
tap 75 365
tap 20 20
# bag's stones
tap "附魔石"
# bag's props
tap "消耗品"
# prop
tap 75 365
tap 20 20
# sale
tap chushou
tap fanhui
tap closeButton

# shop
tap iconShopBtn
# shop's box
tap yongbingbx
tap fanhui
# shop's rack
tap shenmishangren
tap fanhui
# shop's shields
tap baohuqi
tap closeButton

# tasks
tap iconTaskbtn
tap closeButton

# mail
tap iconMailBtn
# raid reports
tap "攻击战报"
# letters
tap "邮件"
# letter
tap "夜间防务提醒"
tap "关闭"
tap closeButton

# friends
tap iconFriendBtn
# friend search
tap "查找"
tap closeButton

# ranking entry
tap iconRankbtn
# ranking
tap button1
# another player
tap "陆行舟"
# another hero
tap "查看资料"
tap closeButton
tap "陆行舟"
# another fortress
tap "查看要塞"
tap visit.fanhui
tap closeButton

# chat
tap chat_chat.open
tap closeButton

# settings
tap iconSystembtn
# help
tap system_system.button3
tap system_youxishuoming.closeButton
# notice
tap system_system.button1
tap system_gonggao.closeButton
tap system_system.closeButton

# alchemy
tap main_ziyuan.btnbuysilver
tap closepane
# recharge
tap main_ziyuan.zengjia
tap closeButton
# VIP
tap main_role.vip
tap closeButton
# VIP gift
tap viplibao
tap closeButton
# first recharge
tap shouchong
tap closeButton
# energy
tap main_role.zengjia
tap closeButton
# activities
tap huodong
# level gifts
tap "等级礼包"
# energy gift
tap "体力奖励"
# gift code
tap "激活码"
# month card
tap "月卡"
tap closeButton
# seven days
tap seven_activity
tap closeButton
# limited gift
tap limit_activity
tap closeButton

# castle
tap buildings.Castle
tap closeButton
server set manor.silver_mineral.store=0
# mine
tap buildings.GoldMiner
# building info
tap 150 445
tap closeButton
tap closeButton
# building's menu
tap buildings.Strengthen
# strengthening
tap popup.anniu02
tap manor_blacksmith.closeButton
tap buildings.Strengthen
# gems
tap popup.anniu03
# gem composer
tap baoshi01.button1
tap manor_blacksmith_gemsynthetic.closeButton
tap manor_blacksmith_gem.closeButton
tap buildings.Strengthen
# advancing
tap popup.anniu04
# advancing's dialog
tap card1
tap manor_blacksmith_sj_2.closeButton
# advancing's route
tap card6
tap gaizaoluxian_tips.closeButton
tap manor_blacksmith_sj.closeButton
tap buildings.Strengthen
# enchanting
tap popup.anniu05
# enchanting's dialog
tap card1
tap manor_blacksmith_fumo.closeButton
tap manor_blacksmith_sj.closeButton

drag 700 170 350 170 0.2
pass 1
# tavern
tap buildings.HeroAltar
# tavern's mercenaries
tap "驻馆佣兵"
tap closeButton
# research
tap buildings.Medical
tap closeButton
tap buildings.SoulAlter
# research of stars
tap popup.pushbutton2
tap closeButton
tap buildings.SoulAlter
# mercenary's star-up
tap popup.pushbutton3
# mercenary choice
tap manor_advanced_role.button1
tap "铁锅老樊"
tap "确定"
tap manor_advanced_role.closeButton
drag 700 170 350 170 0.2
pass 1
tap buildings.DamnFactory
# factory
tap popup.pushbutton1
tap closeButton
tap buildings.Elves
# temple
tap popup.pushbutton1
tap closeButton
drag 100 170 700 170 0.2
pass 1
drag 100 170 700 170 0.2
pass 1

# mercenaries
window mercenary-cards
# mercenary
tap "无鞘"
tap 20 240
tap closeButton
# mercenaries' handbook
window mercenary-handbook
tap closeButton

# fortress
tap iconDefenseBtn
# fortress's catalogue
tap showBuildBtn
tap closeButton
# fortress's store
tap showStoreBtn
tap closeButton
tap building8
# fortress building
tap info_upgradeBtn
tap closeButton
# fortress's guard
tap left_icon_bg_
tap closeButton
tap exitBtn

# world map
tap iconTranscriptBtn
server set role.energy=200
# star reward
tap starbox1.baoxiang
# power guide
tap "本章战力指南"
tap closeButton
# copy
tap copy1002
# copy's team
tap slot1
tap closeButton
# copy's spirits
tap slot3
tap closeButton
# sweep
tap zipane.guaji
tap closeButton
tap toElite
# elite copy
tap copy2001
# elite copy's conditions
tap guankaicon
tap closeButton
tap closeButton
tap toNormal
tap copy1002
# battle
tap zhandou
fight passed
# settlement
wait jieguo01
tap jieguo01.anniu01
# cards
wait deal1
pass 1
tap 290 240  # there are one to three of them
pass 1
tap 440 240
pass 1
tap 545 240
pass 1
tap textbutton1
tap exitBtn

server set role.arena_rank=45
tap iconArenaBtn  # its figures have gone with the battle, and come back
tap fanhui
# arena
tap iconArenaBtn
# top ten
tap "查看排行榜"
tap closeButton
# arena's badges
tap arena_arena_0.anniu01
tap closeButton
# arena's boxes
tap arena_arena_0.anniu02
tap closeButton
# duel
tap paiming01.tiaozhan
# duel's result
wait daojishi 180
gone daojishi 10
tap fanhui

skip 1 hours
# plunder
tap iconPlunderBtn
# search
tap "寻找对手"
# target
wait plunderBeginBtn
# raid
tap plunderBeginBtn
fight plunder_promptresult
# raid's result
wait plunder_promptresult
tap "确定"
tap closeButton
