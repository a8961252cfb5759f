# Every building's upgrade window, and the upgrades that take no time.
server fresh
start
login 1001 veteran
server set manor.smithy.level=6 manor.training.level=6 manor.silver_mineral.store=0 role.max_activity=9 role.cur_activity=9
server set manor.town.level=6
tap buildings.Castle
picture territory-castle
tap 150 445
wait "Lv.6 城堡"
picture territory-castle-info
tap closeButton
tap closeButton
server set manor.town.level=8

tap buildings.GoldMiner
picture territory-mine
tap 150 445
wait "Lv. 11金矿"
picture territory-info
tap closeButton
tap manor_common.textbutton1
wait bars.GoldMiner

note stones main_ziyuan.subpane2
tap subpane1.cangku
picture territory-repository
tap manor_common.textbutton1
pass 1.5
read main_ziyuan.subpane2 = stones-500000
server set manor.town.silver=1000000 manor.town.jewel=1800000 manor.jewel_mineral.store=0
tap subpane2.cangku
tap manor_common.textbutton1
tap subpane3.cangku
tap manor_common.textbutton1
tap subpane2.cangku
wait "确定升级至15级吗？"
tap closeButton
tap subpane3.cangku
wait "确定升级至4级吗？"
tap closeButton
tap buildings.JewelMiner
tap manor_common.textbutton1
wait bars.JewelMiner

tap buildings.Strengthen
tap popup.anniu01
picture territory-smithy
tap manor_common.textbutton1
pass 1.5
read badges.Strengthen.jishu = 7
tap buildings.Skill
tap popup.pushbutton2
tap manor_common.textbutton1
pass 1.5
tap buildings.Skill
not popup.rescount1
tap popup.pushbutton2
wait "你已升到最高级了"
tap closeButton

drag 700 170 350 170 0.2
pass 1
tap buildings.SoulAlter
tap popup.pushbutton1
picture territory-advance-upgrade
tap manor_common.textbutton1
wait bars.SoulAlter

drag 700 170 350 170 0.2
pass 1
tap buildings.Elves
tap popup.pushbutton2
picture territory-temple-upgrade
tap manor_common.textbutton1
wait bars.Elves
tap buildings.DamnFactory
tap popup.pushbutton2
tap manor_common.textbutton1
wait bars.DamnFactory
tap buildings.ElementMiner
pass 1.5
read main_ziyuan.subpane3 >= 15300
tap buildings.ElementMiner
tap manor_common.textbutton1
wait bars.ElementMiner

# Those that only the harness opens.
server set manor.town.silver=700000
pass 3
window manor_tavern
picture territory-tavern
tap 160 440
picture territory-tavern-info
tap 235 128
wait "白羽林霁"
tap 20 20
tap closeButton
tap manor_pub.textbutton1
pass 0.2
server got manor.Upgrade name=mercenary_tavern
window manor_widgets
picture territory-widgets
window manor_message
window manor_panel
picture territory-frames
