# A hero who is far too weak falls, reads the power guide, relives and leaves.
server fresh
start
login 1002 veteran
server set {"role": {"gold": 39, "mercenary_first_id": 0, "mercenary_second_id": 0, "hero": {"level": 1, "equips": []}}}
server set copy.onGetList last_copy=1140
tap iconTranscriptBtn
tap copy1140
tap zhandou
fight fhanniu
see "复活次数2/2"
picture dungeon-death
tap zhanli
see "本章战力指南"
not qianghua
picture dungeon-power-guide
tap closeButton

# A refused or lost revival brings the window back, under the finger that has just tapped.
server refuse copy.relive
tap fhanniu
pass 0.3
see "复活次数2/2"
disabled fhanniu
server drop copy.onRelive
tap fhanniu
pass 1
wait "复活次数2/2" 12
tap fhanniu
pass 0.5
server got 3 copy.relive
read hero.hp > 0
fight fhanniu
see "复活次数1/2"
read ziyuan.shuzi = 19
tap fhanniu
wait "钻石不足"
tap closeButton
server set role.gold=44
pass 0.1
read ziyuan.shuzi = 44
tap tuichu
wait copy1140
server got 1 copy.quitCopy
