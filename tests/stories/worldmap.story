# From the main screen over the map to a star reward and the power guide, and back.
server fresh
start
login 1003 midgame

# Without the list the main screen comes back.
server drop copy.getList
tap iconTranscriptBtn
wait iconTranscriptBtn 6
tap iconTranscriptBtn
wait title2
see copy1022
not copy1023
not rightBtn
picture worldmap-midgame

# A short drag springs back, a long one turns the page, and none goes past the newest copy.
drag 300 60 450 60 0.2
pass 0.5
see title2
drag 250 130 550 130 0.2
pass 0.5
see title1
not leftBtn
drag 600 430 300 430 0.2
pass 0.5
drag 600 430 300 430 0.2
pass 0.5
see title2

# A drag that is interrupted ends at a whole page, with its arrows.
finger 1 down 200 430
finger 1 move 650 430
finger 1 cancel
see title1
not leftBtn
tap rightBtn
tap leftBtn

# A finger that goes on beyond the map's end moves nothing on its way back; a mouse can also leave the window.
finger 1 down 200 430
finger 1 move 700 430
finger 1 move 195 430
finger 1 up
see title1
drag 600 430 -220 430 0.2
pass 0.5
see title2
tap leftBtn

# The devil's copy is in view before its function opens.
tap toElite
not copy1001
tap copy3001
wait "通关第二章第12关《城门之桥》后解锁"
server got 0 copy.select
tap toNormal

# Only a reply with the reward's id counts as a claim.
tap starbox1.baoxiang
server refuse copy.GetStarReward 31
tap tiaojian01.anniu01
pass 0.3
see tiaojian01.m_commonSprite1
tap tiaojian01.anniu01
wait "钻石 +20"
see tiaojian01.m_commonSprite0
tap tiaojian01.anniu01
wait "已经领取了该奖励"

# When the reply is lost, the window finds out that the reward was paid.
server drop copy.onGetStarReward
tap tiaojian02.anniu01
wait "没有收到结果，请先查看是否已生效"
wait tiaojian02.m_commonSprite0
pass 4

# The power guide waits while the player is at the smithy.
tap "本章战力指南"
picture worldmap-guide
tap qianghua
gone qianghua02
tap closeButton
wait qianghua02
not iconTranscriptBtn
tap closeButton

tap starbox1.baoxiang
see tiaojian01.m_commonSprite0
tap closeButton
tap exitBtn
wait iconTranscriptBtn
server got 1 copy.ExitCopy

# No screen opens these.
window mercenary-heads
tap "快刀阿豆"
picture mercenary-heads
tap textbutton2
wait zhanli
picture mercenary-head-info
