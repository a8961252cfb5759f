# The pages of the VIP screen, its packs and the daily gift.
server fresh
start
login 1001 midgame
server set role.vip.level=3 role.vip.can_award=1 role.vip.growth_value=300
tap main_role.vip
wait "包含VIP3的所有特权"
see "(未获得)"
disabled textbutton1

finger 1 down 150 150
finger 1 move 160 150
finger 1 move 200 150
finger 1 up
see "包含VIP3的所有特权"
finger 1 down 150 150
finger 1 move 160 150
finger 1 move 201 150
finger 1 up
see "包含VIP2的所有特权"

tap button2
tap button2
see "扫荡冷却缩短20%"
not "可连续扫荡2次"  # everybody has more
picture vip-first
tap button3
tap button3

# The button takes the lowest pack, and only a granted one is announced.
server refuse vip.AwardPrivilegePacks 910
tap textbutton1
pass 0.5
not "X1"
tap textbutton1
wait "X1"
see textbutton1
tap button2
not textbutton1

server set role.vip.level=10 role.vip.growth_value=200000
gone "可升至"
tap button1
wait product1
not "即可成为"
tap closeButton

tap viplibao
tap anniu01
wait "领取成功"
tap closeButton
tap viplibao
wait anniu01
disabled anniu01
