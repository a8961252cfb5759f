# Buying energy: not when it is full, not without diamonds, and only so often a day.
server fresh
start
login 1001 newcomer
tap main_role.zengjia
wait "体力值已满无需购买"
server got 0 shop.GetBuyEnergyLeftTimes

server set role.energy=10 role.gold=20
tap main_role.zengjia
tap manor_common_12.anniu
wait "钻石不足，马上去充值吧!"
server got 0 shop.BuyEnergy
tap closeButton

server set role.gold=500
tap main_role.zengjia
wait "你需要更多的体力"
pass 3
picture energy
tap manor_common_12.anniu
wait "体力+120"
read main_role.tili = "130/250"
read main_ziyuan.zuanshishu = "450"

# A price with a fraction is rounded up.
server drop shop.GetBuyEnergyLeftTimes
tap main_role.zengjia
server say shop.OnGetBuyEnergyLeftTimes left_times=2 need_gold=12.5 buy_energy_value=60
wait manor_common_12
see "13"
tap closeButton

server set role.buy_energy_times=30
tap main_role.zengjia
wait "今天购买次数已用完"

# A point comes back every six minutes, and a new day allows new purchases.
stop
skip 30 minutes
start
login
read main_role.tili = "135/250"
stop
skip 1 days
start
login
server set role.energy=10
server drop shop.BuyEnergy
tap main_role.zengjia
tap manor_common_12.anniu
pass 11
not "体力+120"
read main_role.tili = "10/250"
