# An upgrade is started, cancelled, finished at once, and runs out with and without the client.
server fresh
start
login 1001 midgame
note coins main_ziyuan.subpane1
note diamonds main_ziyuan.zuanshishu
server set role.hero.level=35
tap buildings.Castle
tap manor_common.textbutton1
wait bars.Castle
server got manor.Upgrade name=town opcode=10
pass 1.5
read main_ziyuan.subpane1 = coins-32000
picture territory-upgrading

tap buildings.Castle
pass 0.3
picture territory-popup-upgrading
tap popup.pushbutton1
wait "取消升级会返回一半升级资源"
tap "确定"
gone bars.Castle
pass 1.5
read main_ziyuan.subpane1 = coins-16000

tap buildings.Castle
tap manor_common.textbutton1
wait bars.Castle
pass 2
tap buildings.Castle
tap popup.pushbutton2
tap "确定"
gone bars.Castle
read badges.Castle.jishu = 5
read main_ziyuan.zuanshishu = diamonds-59

# The client reports the last second, once, also after a second login.
server fresh
start
login 1001 midgame
server set manor.silver_mineral.remain=3 manor.jewel_mineral.remain=3 manor.town.remain=3 manor.town.level=3
pass 5
server got 3 manor.FinishUpgrade
read badges.GoldMiner.jishu = 5
read badges.JewelMiner.jishu = 4

# Time also passes while a phone keeps the game in the background.
server set manor.jewel_mineral.remain=600 role.protected.remain=1000
wait bars.JewelMiner
see baohuqi.tianshu
skip 30 minutes
pass 2
server got 1 manor.FinishUpgrade
not bars.JewelMiner
not baohuqi.tianshu
not online_time
same

# Without an action point nothing is sent.
server set role.cur_activity=0 manor.silver_mineral.store=0
tap buildings.GoldMiner
tap manor_common.textbutton1
wait "行动力不足,完成其他建筑以释放行动力"
server got 0 manor.Upgrade

server set role.cur_activity=1
tap buildings.GoldMiner
tap manor_common.textbutton1
wait bars.GoldMiner
stop
skip 1 days
start
login
read badges.GoldMiner.jishu = 6
tap buildings.GoldMiner
wait "金币 + 15000"

# What the server says at once after an absence is up to date; the reply to an order from before it isn't.
server fresh
start
login 1001 midgame
server set role.hero.level=35 role.protected.remain=20000 manor.jewel_mineral.remain=6000
pass 1
skip 5 minutes
server set role.protected.remain=20000 manor.jewel_mineral.remain=6000
pass 1
same
lag 0.4
tap buildings.Castle
tap manor_common.textbutton1
pass 0.1
skip 5 minutes
wait bars.Castle
same

# What an open window offers follows the server, and its new price can be read before it can be paid.
server fresh
start
login 1001 midgame
server set manor.smithy.level=2
drag 300 170 700 170 0.2
pass 1
lag 1
tap buildings.Strengthen
tap popup.anniu01
tap manor_common.textbutton1
tap buildings.Strengthen
tap popup.anniu01
wait "确定升级至3级吗？"
wait "确定升级至4级吗？"
disabled manor_common.textbutton1
server got 1 manor.Upgrade
