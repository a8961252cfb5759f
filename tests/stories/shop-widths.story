# The windows of shop, tavern, bag and alchemy on every screen.
screens 640 800 854
server fresh
start
login 1003 veteran
include parts/full-bag.story
window shop
picture shop
tap yongbingbx
wait shop_card
picture shop-box
tap fanhui
tap shenmishangren
wait shuaxin
picture shop-rack
tap fanhui
tap baohuqi
picture shop-shields
tap closeButton
window tavern
wait ka05
picture tavern
tap closeButton
window bag
tap "装备"
wait "四阶"
picture bag-equipment
tap chushou
wait "四阶"
tap quanxuan
picture bag-sell
