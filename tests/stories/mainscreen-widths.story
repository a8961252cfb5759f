# The main screen with everything locked, and with everything open and the longest texts.
screens 640 800 854
server fresh
start
login 1001 locked
pass 0.5
not iconTranscriptBtn
not iconPlunderBtn
not iconMailBtn
not main_ziyuan.subpane3
disabled iconShopBtn
enabled iconRoleBtn
picture main-locked

server fresh
start
login 1003 veteran
server set role.nick=欧阳青云飞雪 role.vip.level=12 role.friend=3 role.protected.remain=86000 role.gold=9999999
server set redpoint.Redpoints id_list=[1001,1007]
pass 1.2
see iconTranscriptBtn
see iconRankbtn
see viplibao
see fengche
enabled iconShopBtn
picture main-open
