# By touch alone: a copy of three maps is won, and settled with stars, a new level and cards.
server fresh
start
login 1001 midgame
server set {"role": {"hero": {"level": 8, "exp": 3000}}}
server set copy.onGetList {"copyList": [{"copy_id": 1005, "star": 3}], "last_copy": 1005}
tap iconTranscriptBtn
wait copy1006
not copy1007
tap copy1006

# The cards that the server grants are chance, so the story names them.
server drop copy.onStart
tap zhandou
pass 0.1
server set state.CopyRun normal_cards=2 special_cards=1
server say copy.onStart can_play=true normalCardCnt=2 specialCardCnt=1
wait subtip
read subtip = "1/3"

# A phone call pauses the fight, and costs no star.
skip 1 hour
wait "确定要退出副本?"
server got copy.overSubCopy
tap "取消"
fight "2/3"
fight "3/3"
fight boss.mingzi
pass 1.6
picture dungeon-boss
fight passed
pass 1.2
picture dungeon-passed
skip 1 hour  # the win has not been reported yet
wait jieguo01
server got 1 copy.updateResult copy_id=1006
server got 4 copy.startSubCopy copy_id=1006
not jieguo01.anniu01
wait jieguo01.anniu01
see jieguo01.tiaojian02.m_commonSprite2  # the star for a quick win
picture dungeon-result
tap jieguo01.anniu01
wait shuxing05
read shuzi01 = 8
read shuzi02 > 8
picture dungeon-level-up
tap 400 240

# A tap during a flip is dropped.
pass 1
tap deal1.button1
touch deal2.button1
pass 0.8
see deal1.face
not deal2.face
picture dungeon-cards
not textbutton1
tap deal2.button1
pass 0.8
tap deal3.button1
tap textbutton1
wait banner.words
wait copy1007
server got 1 copy.quitCopy

# When the result gets lost, the map still knows of the win.
pass 3
tap copy1007
tap zhandou
wait subtip
server drop copy.onUpdateResult
fight passed
wait "网络中断，请重试" 12
tap hpline.exit
tap "确定"
wait copy1008

# When it comes late, to the open map, the next copy opens there.
server say copy.onUpdateResult {"copy_id": 1008, "difficult": [1, 2]}
tap jieguo01.anniu01
wait copy1009
