# A sword is strengthened, given a gem, advanced and enchanted.
server fresh
start
login 1001 midgame
server set manor.smithy.level=3 manor.town.silver=0 manor.silver_repository.store=1000 role.gold=100
server set {"role": {"hero": {"equips": [{"id": 105, "level": 24, "quality": 1, "prefix": 1, "normal_attack_rand": 1, "skill_attack_rand": 1}]}}}
pass 0.1

tap buildings.Strengthen
tap popup.anniu02
read qianghua01.zhanli = 733
server drop equip.UpgradeEquip
tap qianghua.anniu
wait "没有收到结果，请先查看是否已生效" 11
server refuse equip.UpgradeEquip 30
tap qianghua.anniu
wait "金币不足"
pass 4
tap qianghua.anniu
pass 1.2
read slot1.jishu = "Lv.25"
read qianghua01.zhanli = 760
read manor_blacksmith.subpane1.shuzi = 344
see "装备研究所到4级可升级"
read buneng.labelatlas1 = 705
not qianghua.anniu
picture strengthen-cap
tap slot1.xinxi
wait "复仇者专用"
tap 20 240
tap manor_blacksmith.bangzhu
tap system_youxishuoming.closeButton
tap manor_blacksmith.closeButton

# Of three rubies one is mounted, and two make the next level.
server set manor.town.silver=4656
tap buildings.Strengthen
tap popup.anniu03
picture gems-empty
server slow equip.MosaicGem 0.5
tap baoshi01.anniu01
tap baoshi01.anniu01
pass 1.7
server got 1 equip.MosaicGem
read xiangqian.zhanli = 910
disabled baoshi01.anniu01
tap baoshi01.button1
read manor_blacksmith_gemsynthetic.strokelabel2 = "2/2"
pass 0.5
picture gem-composer-ready
tap cailiao
wait "Lv.1红宝石"
tap 20 20
tap peifang
wait "可用于合成2级宝石"
tap 20 20
tap chengpin
wait "300"
tap 20 20
tap "合成"
wait "宝石合成成功"
server got equip.FusionGem gem_id=1 rune_id=2
server set manor.town.silver=0
tap baoshi01.anniu01
tap closeButton
server set manor.town.silver=4656
tap baoshi01.anniu01
pass 0.2
read baoshi01.jishu = "Lv.2"
read xiangqian.zhanli = 1060
read manor_blacksmith_gem.subpane1.shuzi = 0
pass 3
tap baoshi02.button1
wait "(精英副本掉落)"
tap 20 240
tap manor_blacksmith_gem.closeButton

# The first try is short of coins, the second is refused; the window closes while the third one's card flies. A
# lost list comes with the next tap.
server set equip.OnOpenEquipList {"all_bag_equip": [{"id": 7, "equip_id": 105, "quality": 2, "prefix": 3, "normal_attack_rand": 1, "skill_attack_rand": 1}, {"id": 8, "equip_id": 105, "quality": 3}]}
tap buildings.Strengthen
server drop equip.OnOpenEquipList
tap popup.anniu04
tap slot1
wait card1
read card1.labelatlas1 = "+381"
tap card1
server got equip.Checkequip id=7
tap "改造"
wait "是否前往炼金"
tap closeButton
server set manor.town.silver=20000
server refuse equip.DegreeUp 60
tap card1
tap "改造"
pass 1
read slot1.wenzi01 = "一阶"
tap card1
tap "改造"
pass 0.2
read slot1.wenzi01 = "二阶"
read slot1.jishu = "Lv.25"
see slot1.m_commonSprite4
read manor_blacksmith_sj.subpane1.shuzi = 0
tap manor_blacksmith_sj.closeButton
pass 2
tap buildings.Strengthen
tap popup.anniu04
tap card1
disabled shengjie.anniu01
see "装备需强化至30级"
tap manor_blacksmith_sj_2.closeButton
tap slot2
see "没有可用于改造的装备"
picture advance-empty
tap manor_blacksmith_sj.closeButton

# Enchanting with the weakest stone always succeeds, also when the reply is lost. With the best one, diamonds make it certain.
server set equip.onGetEnchStoneList {"stone_list": [{"id": 1, "level": 1, "prefix": 1, "attr_one": 5, "enchanting_rand": 100}, {"id": 2, "level": 3, "prefix": 5, "attr_one": 5, "enchanting_rand": 100}, {"id": 3, "level": 2, "prefix": 5, "attr_one": 5, "enchanting_rand": 100}]}
server drop equip.onGetEnchStoneList
window enchant
tap slot1
wait card3
tap card3
see "该装备无附魔"
server drop equip.OnEquipEnchanting
tap manor_blacksmith_fumo.anniu01
covered card3
wait "没有收到结果，请先查看是否已生效" 12
gone card3
see slot1.m_commonSprite7
read card1.labelatlas1 = "+80"
tap card1
tap "完美附魔"
see "你确认100%附魔吗?"
tap shop_costgold.closeButton
tap "完美附魔"
tap shop_costgold.goumai
gone card2
read manor_blacksmith_sj.subpane4.shuzi = 20
read card1.labelatlas2 = "-40"
tap card1
tap "完美附魔"
gone manor_blacksmith_fumo
wait product1
tap closeButton
see "商店"
tap closeButton
server say equip.OnEquipEnchanting code=0 id=3
wait "附魔失败!"
see "没有附魔石"
tap manor_blacksmith_sj.closeButton

server set {"role": {"hero": {"equips": [{"id": 105, "level": 80}]}}}
tap buildings.Strengthen
tap popup.anniu02
wait "已是最高级"
not qianghua.anniu
