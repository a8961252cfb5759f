# The bag's five tabs, using a prop, and selling.
server fresh
start
login 1003 veteran
include parts/full-bag.story

# Without the card list the veil goes after ten seconds.
server drop mercenary.onGetMercenaryList
window bag
covered "宝石"
wait "宝石" 11
tap closeButton
pass 3
tap iconBagBtn
wait "宝石"
picture bag-mercenaries

# A late list does not take the player from the tab that he has chosen since.
server slow equip.OnOpenEquipList 1
tap "装备"
tap "宝石"
pass 2
not "四阶"
picture bag-gems

# News of the hero take nothing out of his hand.
finger 1 down 75 365
server set role.gold=7
pass 0.2
finger 1 up
wait "合成"
picture bag-gem-tips
tap "合成"
wait "Lv.2红宝石"
tap closeButton

# Nothing leads to a gem of level 10.
tap 447 365
wait "Lv.9红宝石"
not "合成"
tap 20 20
tap 540 365
wait "Lv.10红宝石"
not "合成"
tap 20 20

# The open list shows what has come of it, also when nobody says so.
see "x9"
not "x7"
tap 75 365
tap "合成"
server drop system.Success
tap manor_blacksmith_gemsynthetic.textbutton1
pass 1
see "x7"

tap "装备"
wait "四阶"
tap 75 350
tap 20 20
tap 75 350
tap 20 20
server got 1 equip.Checkequip
tap "附魔石"
pass 0.2
picture bag-stones

tap "消耗品"
tap 75 365
wait "1/5"
tap jianhao
tap jiahao
tap jiahao
see "3/5"
picture bag-prop-tips
tap "使用"
not xiaohaopin_tips
pass 0.2
server got 1 bag.Use prop_id=10101 use_num=3
picture bag-props
tap 75 365
wait "1/2"
tap 20 20

# The last ones are used. Who opens their tips before the reply is there asks for nothing that he no longer has.
server slow bag.OnUse 1
tap 75 365
tap jiahao
tap "使用"
tap 75 365
wait "1/2"
pass 1
tap "使用"
not xiaohaopin_tips
server got 1 bag.Use

# Selling: rare pieces are asked about, and each tab keeps its selection.
tap chushou
tap 58 444  # the second half of a double tap
wait "四阶"
disabled chushoulan.anniu
tap quanxuan
tap chushoulan.anniu
wait "出售物品中有稀有装备，是否出售？"
tap "取消"
server got 0 equip.SellEquip
tap "附魔石"
read chushoulan.rescount1 = 0
pass 3
tap 75 360
read chushoulan.rescount1 = 1008
picture bag-sell-stones

# The reply belongs to the stones, even if another tab is open by then.
server slow equip.onSellEnchStone 1
tap chushoulan.anniu
tap "装备"
wait "获得金币:1008"
read chushoulan.rescount1 > 100000
tap chushoulan.anniu
tap "出售"
wait "暂无物品"
tap fanhui
tap "装备"
see "暂无物品"
tap chushou
tap closeButton
not resources_resources
see iconBagBtn

# The two lists that no screen opens.
window bag-mercenaries
see resources_cards
tap closeButton
server set reslist.onGetBeastList {"beast_list": [{"beast_id": 5, "id": 1001, "level": 3}, {"beast_id": 6, "id": 7}]}
window bag-beasts
pass 4
picture bag-beasts
tap "lv.3"
wait fort_monster_i
picture bag-beast

# A new login closes the bag, also while it waits.
tap 400 240
tap closeButton
server drop mercenary.onGetMercenaryList
window bag
server close
tap "确定"
login
tap iconBagBtn
wait "宝石" 1
