# Research, cursed items, spirits and their stars.
screens 640 854
server fresh
start
login 1001 veteran
drag 600 170 200 170 0.2
pass 1

tap buildings.Medical
tap tech1002.textbutton1
picture territory-research-ask
tap manor_common_5.textbutton1
wait tech1002.textbutton2
disabled tech1001.textbutton1
pass 2
picture territory-military
tap tech1002.textbutton3
tap "确定"
wait tech1002.textbutton1
tap tech1001.textbutton1
tap manor_common_5.textbutton1
tap tech1001.textbutton2
tap "确定"
wait "Lv.4剧毒刀刃"
tap closeButton
tap buildings.Plunder
wait "进击"
picture territory-plunder
tap closeButton

drag 600 170 350 170 0.2
pass 1
tap buildings.DamnFactory
tap popup.pushbutton1
picture territory-factory-idle
tap subpane5.button2
tap subpane6.button2
tap subpane5.button2
tap subpane5.button2
wait batch3.button1
read batch3.labelatlas1 = 2
pass 2
picture territory-factory
lag 0.4
tap batch2.button1
pass 0.35
touch batch1.button1  # waits for the new queue
server mend
gone batch3.button1
server got 1 manor.CancelProductMagic
tap gongchang.textbutton1
wait "x6"
tap subpane3.button1
wait "需要3级咒物工厂"
picture territory-cursed-item
tap 20 240
tap closeButton

tap buildings.Elves
tap popup.pushbutton1
picture territory-temple
server refuse manor.SpiritUnlock
tap jingling3.jiesuo
wait "解锁失败"
server slow role.Update 3
server hurry manor.OnSpiritUnlock
tap jingling3.jiesuo
gone jingling3.jiesuo 1  # before the spirit comes
tap closeButton

drag 200 170 520 170 0.2
pass 1
tap buildings.SoulAlter
tap popup.pushbutton2
pass 3
picture territory-stars
tap "精灵"
tap "咒物"
see item101
tap "精灵"
tap item1002
tap manor_advanced_cursed.textbutton1
wait "冰之灵石不足"
tap closeButton
tap item1001
pass 3
picture territory-star-ask
tap manor_advanced_cursed.textbutton1
wait "升级中"
pass 2
picture territory-star-running

# The reply comes when the window has closed.
server slow manor.QuickenUpgrade 1
tap subpane1.anniu01
tap closeButton
pass 2
tap buildings.SoulAlter
tap popup.pushbutton2
not subpane1.anniu01

# Coins that are missing can be had over the question.
server set manor.town.silver=5000 manor.silver_repository.store=0
tap item101
tap manor_advanced_cursed.textbutton1
tap "确定"
wait manor_lianjin.btnbuy
picture territory-alchemy
tap manor_lianjin.btnbuy
read manor_advanced.subpane1.shuzi = 22000
tap btncheckvip
wait "VIP"
tap closeButton
tap manor_lianjin.closepane
pass 0.5
picture territory-star-payable
tap manor_advanced_cursed.textbutton1
wait "升级中"
