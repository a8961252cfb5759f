# The map: panning, collecting, popups, and buildings that are not open yet.
server fresh
start
login 1001 midgame
pass 0.2
picture territory-midgame

# A move of 25 points is a tap, one of 26 a fling.
drag 370 300 395 300 0.2
wait "确定升级至5级吗？"
tap closeButton
drag 400 300 374 300 0.2
pass 1
not manor_common
not buildings.Strengthen
drag 300 170 700 170 0.2
pass 1

# A mine below 2% of its capacity opens its window; from there on a tap collects it.
server set manor.silver_mineral.level=1 manor.silver_mineral.store=49
gone buildings.GoldMiner.bubble
tap buildings.GoldMiner
wait "确定升级至2级吗？"
tap closeButton
server set manor.silver_mineral.store=50
wait buildings.GoldMiner.bubble
note coins main_ziyuan.subpane1
tap buildings.GoldMiner
wait "金币 + 50"
pass 1.5
read main_ziyuan.subpane1 = coins+50
not buildings.GoldMiner.bubble

# A lost reply does not keep the player from collecting again.
server drop manor.GatherJewel
tap buildings.JewelMiner
pass 7
server set manor.jewel_mineral.store=4000
wait buildings.JewelMiner.bubble
tap buildings.JewelMiner
strip territory-collect 8 6
wait "圣石 + 4000"

# A button of a popup fires once, and a tap beside it closes the popup.
tap buildings.Strengthen
pass 0.3
disabled popup.anniu05
picture territory-popup
tap 700 250
not popup
tap buildings.Skill
tap popup.pushbutton2
not popup
wait "城堡等级5级才可以升级"
tap closeButton
not manor_common

drag 700 170 100 170 0.2
pass 1
tap buildings.Elves
wait "城堡等级7级才可以开放"
