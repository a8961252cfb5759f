# A turn of the card flip through its three stages.
server fresh
start
login 1003 veteran
server set role.vip.level=0 manor.element_repository.store=9
drag 650 170 450 170 1
pass 1
tap buildings.HeroAltar
tap ka01
wait "精华不足"
server got 0 pump.see_card
server set manor.element_repository.store=5000

# A double tap flips one card, and taps during the flip do nothing.
server slow pump.on_see_card 0.2
tap ka01
tap ka01
pass 0.2
tap ka02
strip tavern-flip 12 3
server got 1 pump.see_card
read pub_pub.subpane3.shuzi = 4990
see kabm01

tap zipane01.role04.anniu01
pass 0.2
picture tavern-partner
tap 20 20
tap 50 450
wait manor_common_i
picture tavern-info
tap closeButton
tap "驻馆佣兵"
picture tavern-handbook
not ka01
tap "拼酒"
server refuse pump.see_card
tap ka02
pass 0.2
tap "免费刷新"
wait "免费刷新次数:2" 1

# After the last free one the same button costs essence, and rests until that could be read.
server set state.Tavern partner_refreshes.used=2
tap "免费刷新"
wait "精华刷新"
disabled zipane01.anniu01
pass 1
enabled zipane01.anniu01

# The day brings a turn, also while yesterday's lies open. Another one takes VIP.
skip 1 day
wait "免费刷新次数:3"
see "今日剩余1轮"
tap zipane01.anniu02
tap "确定"
wait "今日剩余0轮"
not kabm01
pass 0.5
tap zipane01.anniu02
wait "今日重置次数已满，提升VIP可以增加次数"

# Drunk: a card opens the question instead.
server set state.Tavern table.card_status=1
window tavern
pass 4
tap ka02
wait "是否解酒"
picture tavern-drunk
tap "解酒"
wait "解酒成功"
read pub_pub.subpane3.shuzi = 4790
pass 4

# The ninth card of a stage is always the partner.
include parts/tavern-last-card.story
tap ka09
strip tavern-win 12 8
wait mer.zipane01
picture tavern-prize
tap 400 240
wait "已获得"
server got 1 pump.go_to_next_stage

# Closed in mid-flip, the stage goes on at the next opening.
include parts/tavern-last-card.story
tap ka09
pass 0.2
tap closeButton
pass 1
window tavern
wait mer.zipane01
tap 400 240
pass 0.2
server got 1 pump.go_to_next_stage

# After a lost reply the window asks for the state, and shows what was won.
skip 1 day
include parts/tavern-last-card.story
server drop pump.on_see_card
tap ka09
wait mer.zipane01 6
tap 400 240
pass 0.2

# That was yesterday's turn, so today's follows at once.
see "今日剩余0轮"
enabled zipane01.anniu01
pass 5  # until the lost flip of the same card no longer counts as under way
server set manor.element_repository.store=5000
server set state.Tavern table.stage=3
include parts/tavern-last-card.story
tap ka09
wait mer.zipane01
tap 400 240
pass 0.2
server got 1 pump.over
disabled zipane01.anniu01
picture tavern-finished

# A higher VIP level brings another turn. The reply to its request doesn't tell its cards.
server set role.vip.level=4
window tavern
wait "今日剩余2轮"
server drop pump.on_reset_turn
tap zipane01.anniu02
tap "确定"
wait "今日剩余1轮"
not kabm09
enabled zipane01.anniu01
tap closeButton

# Its first flip is awaited as any other, and the next one can't be paid at the same price.
server set state.Tavern table.reflesh=1
window tavern
wait "今日剩余1轮"
lag 1
tap zipane01.anniu02
tap "确定"
wait "今日剩余0轮"
pass 0.7
tap ka01
pass 0.5
touch ka02
pass 4
read zipane01.subpane1.ziyuan01 = 20
lag 0
tap closeButton
see iconShopBtn
