# Lucky results, the tips of rewards, and a refused sale.
server fresh
start
login 1001 veteran
window strengthen
server say equip.OnUpgradeEquip up_level=1
strip strengthen-lucky 6 8
pass 1
server say equip.OnUpgradeEquip up_level=2
strip strengthen-luckier 6 8
tap closeButton

tap main_ziyuan.btnbuysilver
wait "使用"
server drop exchange.Exchange
tap btnbuy
server say exchange.OnExchange retcode=1 crit_rate=10 remain_times=4 total_times=5 trade_result.gold=10 trade_result.income=170000
wait "暴击x10"
see subpane1.m_sprite1
pass 0.3
picture alchemy-critical
tap closepane

window reward-gem
see "Lv.3红宝石"
not "合成"
tap 20 240
window reward-equip
see "【稀有】"
pass 0.3
tap 20 240
window reward-mercenary
pass 0.3
picture reward-mercenary
tap 5 5

tap iconBagBtn
tap chushou
wait "四阶"
tap quanxuan
note price chushoulan.rescount1
server refuse equip.SellEquip 60
tap chushoulan.anniu
tap "出售"
pass 0.5
server got 1 equip.SellEquip
not "获得金币"
read chushoulan.rescount1 = price
