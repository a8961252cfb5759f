# Diamonds for coins, with late, lost and refused replies.
server fresh
start
login 1003 veteran
server set role.gold=10 role.vip.level=2
tap main_ziyuan.btnbuysilver
wait "20/20"
see manor_lianjin

# The buttons below the window are in use, also where its history will lie. It doesn't stay over what they open.
tap iconBagBtn
gone manor_lianjin
tap closeButton
tap main_ziyuan.btnbuysilver
tap buildings.Strengthen
gone manor_lianjin
tap 400 20
tap main_ziyuan.btnbuysilver
tap btnbuy
wait "19/20"
see spendrecord

# Without enough diamonds nothing is sent, but the question about ten uses closes.
tap btnbuymore
wait "连续使用10次炼金"
picture alchemy-batch
tap queding
wait "当前钻石不足，无法购买！是否前往购买更多钻石？"
not manor_lianjin_2
server got 1 exchange.Exchange
tap closeButton

server set role.gold=5000
server refuse exchange.Exchange 31
tap btnbuy
pass 1
see "19/20"

# The veil takes the impatient second tap. After a lost reply the window shows the next price.
server drop exchange.OnExchange
tap btnbuy
tap 488 202
wait "没有收到结果，请先查看是否已生效" 11
wait "18/20" 3
server got 2 exchange.Exchange

tap btnbuymore
tap queding
wait "8/20"
pass 3

# An acknowledgement without an operation code is the answer to no order.
server slow exchange.OnExchange 1
server hurry system.Success
tap btnbuy
server say system.Success retcode=1 opcode=0
wait "7/20"
pass 0.5
picture alchemy
tap btnbuymore
tap queding
wait "0/20"
see "查看VIP"
not btnbuy
server set role.vip.level=4
wait "20/40"
tap closepane
not manor_lianjin
