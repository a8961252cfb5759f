# The tower from its foot to its top, and the arena's windows.
screens 640 800 854
server fresh
start
login 1003 veteran
tap iconArenaBtn
wait paiming04.tiaozhan
pass 0.5
picture arena-foot
tap arena_arena_0.anniu03
pass 3.6
wait paiming01.paiming
pass 0.3
picture arena-top
tap arena_arena_0.anniu01
wait huizhan01.anniu01
tap huizhan01.anniu01
see "主角全属性加成5.00%"
pass 1
picture arena-badges
tap closeButton
tap arena_arena_0.anniu02
pass 0.3
picture arena-boxes
tap closeButton
tap "查看排行榜"
pass 1
picture arena-ten
