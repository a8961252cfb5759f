# An explore copy from the world map, and a mystery copy behind its door.
server fresh
start
login 1001 veteran
tap iconTranscriptBtn
wait "3/3"
tap tansuo
wait joystick.attack
not hpline.exit
pass 1
picture dungeon-explore
fight textbutton1
server got 1 copy.RandomResult
server got 0 copy.startSubCopy
picture dungeon-explore-reward
tap textbutton1

server drop copy.onStart
tap copy1002
tap zhandou
pass 0.1
server set state.CopyRun mystery_id=5011 normal_cards=0 special_cards=0
server say copy.onStart can_play=true rand_copy_id=5011
walk door
wait joystick.attack
not hpline.exit
fight subtip
read subtip = "1/2"
fight jieguo01.anniu01
see daoju03
