# The merchant's rack, shields, and the pages that no screen opens.
server fresh
start
login 1003 veteran
server set role.hero.level=20
window shop
tap shenmishangren
wait "下次自动刷新时间："

# The first goods are a gem, at this level for coins.
note coins shop_wupin.subpane1.shuzi
tap 100 260
tap "确定"
wait "获得"
read shop_wupin.subpane1.shuzi = coins-10000
picture shop-rack-sold
tap 100 260
wait "商品已出售完"
server got 1 shop.BuyGoods

# The goods change at the promised time, also while he looks at them.
skip 5 hours
wait "明日05:00"
server got 2 shop.EnterShop

# Only the server checks the price of a refresh.
server set role.gold=19
tap "刷新"
wait "当前已刷新0次 确定再花费20钻石刷新"
tap "确定"
wait "钻石不足 无法刷新"
server set role.gold=20
tap "刷新"
tap "确定"
pass 0.2
read shop_wupin.subpane4.shuzi = 0

# After a lost reply the goods are marked all the same.
server drop shop.OnBuyGoods
tap 100 260
tap "确定"
wait "没有收到结果，请先查看是否已生效" 11
pass 4
tap 100 260
wait "商品已出售完"

# Short of coins: nothing is sent, and the dialog leads to alchemy.
tap "刷新"
server set role.gold=20 manor.town.silver=9999 manor.silver_repository.store=0
tap "确定"
server got 1 shop.BuyGoods
tap 100 260
wait "当前金币不足，无法购买！是否前往炼金？"
tap "确定"
tap closepane
server got 0 shop.BuyGoods

# Shields.
tap fanhui
tap baohuqi
wait "冷却时间:16小时"
tap 150 260
wait "钻石不足"
server got 0 shop.BuyPeriodProtect
server set role.gold=50
pass 3
tap 235 386
pass 0.4
picture shop-shield-back
tap 150 260
pass 0.4
not "购买保护期吗?"
tap 150 260
wait "你确定购买2小时保护吗?"
picture shop-shield-confirm
tap goumai
wait "获得:2小时保护"
wait "保护期中"
read shop_wupin.subpane4.shuzi = 0
picture shop-shield-running
server set role.protected.remain=0 role.protected.cdtime=2
wait "冷却中"
wait "冷却时间:4小时" 4
tap closeButton
not shop_shop

server set role.gold=5000
window shop-resource
pass 3
picture shop-resource
tap 150 260
tap goumai
wait "获得:1000000金币"
window shop-military-exploit
tap 400 260
tap goumai
wait "获得:1000军功"
window shop-rune
tap 150 260
wait "获得:2级宝石配方"
tap closeButton

# The bag shows it.
server set {"role": {"runes": [{"id": 2, "count": 76}]}}
window shop-rune
tap 150 260
tap closeButton
tap iconBagBtn
tap "宝石"
see "x77"
