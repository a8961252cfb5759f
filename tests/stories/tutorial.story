# The tutorial's first runs, for a player who strays and whose replies get lost.
server fresh
start
include parts/new-hero.part
tap zhanghao.chuangjian
wait curtain 20
start
login
wait "信使小雀"
picture tutorial-greeting
follow 10
server got guide.FinishNode node=9

# Closing the mine's window leads back to the mine.
tap closeButton
wait "点一下金矿"
picture tutorial-hand

# No lost or refused reply ends the lesson before the mine stands.
server drop manor.Upgrade
follow 15
server refuse manor.Upgrade
server refuse manor.QuickenUpgrade
follow 21
wait "金币 + 300"

# The first copy, after a lost start and a restart.
follow 36
server drop copy.onStart
follow 37
start
login
wait "从这里出发"
follow 54
server got 1 skill.Upgrade
server got guide.FinishNode node=53

# The fortress's lesson goes on after a lost build and a lost finish.
player builder
start
login 1001 newcomer
server set role.guide=147 manor.town.level=2 manor.town.jewel=5000 role.gold=2000
start
login
follow 152
server drop defence.onDeploy
follow 155
server drop defence.onCostComplete
follow 157

# The next one starts again after a restart, and ends with a trip over the map.
follow 160
start
login
follow 160
tap closeButton
tap showStoreBtn  # it is empty, so there is nothing to look for
pass 1
not guide.swipe
tap closeButton
tap exitBtn
tap iconTranscriptBtn
tap exitBtn
pass 0.5
server got guide.FinishNode node=165

# The tavern's lesson starts again after a restart, and ends when the player leaves.
player guest
start
login 1001 midgame
server set role.guide=111
start
login
follow 116
start
login
follow 116
server got 1 guide.FinishNode node=113
tap closeButton
pass 0.5
server got guide.FinishNode node=118

# The hand leads out of a mailbox whose reports got lost.
server set role.guide=179
start
login
server drop mail.onGetMailList
follow 188

# The raid of which the tutor tells can be avenged, also after the lesson in plunder, and a reward lies in the mailbox.
player avenger
start
login 1001 newcomer
server set role.guide=135 manor.town.level=2 manor.town.jewel=500
start
login
follow 187
tap "邮件"
tap "守城有功"
tap "领取"
wait "领取成功"
tap "防御战报"
tap row1.anniu02
wait plunderBeginBtn
tap plunderBeginBtn
wait magic101

# After a restart the tutor doesn't come back to it.
start
login
wait "家里安顿好了，接着追灯。"

# After its lesson, a raid begins by the countdown like any other.
player later
start
login 1001 midgame
server set role.guide=190
start
login
wait guide.hand
tap iconPlunderBtn
tap "寻找对手"
wait plunderBeginBtn
pass 62
wait magic101

# A silver chest whose free draw has been used is not pointed at: it costs diamonds.
player shopper
start
login 1001 midgame
tap iconShopBtn
tap yongbingbx
wait "佣兵宝箱抽奖"
tap 400 158
pass 4
server got 1 shop.DrawLottery
server set role.guide=190
start
login
follow 193
pass 1
tap 145 158
pass 4
tap 20 240
wait "箱子越贵，出好佣兵的机会越大。"

# The farewell ends the tutorial, also when the first reply to it gets lost.
server set role.guide=273
start
login
follow 274
server drop guide.OnFinishNode
tap 400 240
tap iconTranscriptBtn
follow end
