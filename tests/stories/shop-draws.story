# Free, single and ten-fold draws, with every kind of reply.
server fresh
start
login 1003 veteran
server set role.gold=1000 role.vip.level=6
tap iconShopBtn

# A page that fails to open leaves the main layer there.
server drop shop.OnEnterBox
tap yongbingbx
wait "网络中断，请重试" 11
tap yongbingbx
wait "佣兵宝箱抽奖"

# The gold card is for VIPs.
tap 650 111
wait "升级到vip7可抽奖"
server got 0 shop.TenDrawLottery
server set role.vip.level=7
pass 0.2
tap 650 111
wait "当前钻石不足，无法购买！是否前往购买更多钻石？"
tap "确定"
wait product1
tap closeButton
covered chat_chat.open

# The silver card's draw is free once; a tap during the burst does nothing.
tap 400 158
pass 0.2
tap 400 240
strip shop-burst 12 12
pass 0.3
picture shop-single
see checkpoint_card_4

# Who hammers the drawn card away draws no other; after a short pause he does.
tap 400 158
tap 400 158
not checkpoint_card_4
pass 0.4
tap 400 158
pass 0.4
tap 400 158
pass 0.4
read shop_card.subpane4.shuzi = 1000
see "免费领取"
picture shop-box-countdown
pass 0.2
finger 1 down 400 158
pass 1  # the page shows the next second
finger 1 up
pass 2.5
tap 400 240
read shop_card.subpane4.shuzi = 900
server got 2 shop.DrawLottery

# Ten draws ask once, and the exact price passes.
tap 400 111
wait "你确定花费900钻石抽奖吗?"
server got 0 shop.TenDrawLottery
tap "确定"
wait shop_choukajieguo
not shop_choukajieguo.anniu02
pass 2.6
picture shop-ten

# "Again" asks no question. Without enough diamonds, or when it is refused, the old result stays.
tap "再来一次"
wait "当前钻石不足，无法购买！是否前往购买更多钻石？"
tap closeButton
server got 1 shop.TenDrawLottery
server set role.gold=900
server refuse shop.TenDrawLottery 0
tap "再来一次"
wait "抽奖失败"
see shop_choukajieguo.anniu02
tap "再来一次"
gone shop_choukajieguo.anniu02
tap shop_choukajieguo.anniu02
not shop_choukajieguo
read shop_card.subpane4.shuzi = 0

# The free draw comes back.
skip 48 hours
pass 1.1
not "免费领取"

# A free draw whose reply is lost does not leave the next one looking free.
server drop shop.OnDrawLottery
tap 400 158
wait "免费领取" 11
tap fanhui
tap shenmibx
wait "神秘宝箱抽奖"
tap closeButton
not shop_shop
not shop_card
see iconShopBtn
