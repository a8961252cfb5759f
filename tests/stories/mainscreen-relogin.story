# A login that follows one lost on the world map, or under a window, begins with a main screen that works.
server fresh
start
login 1001 midgame
tap iconTranscriptBtn
wait exitBtn
server kick
tap "确定"
login
tap iconGiantBtn
tap closeButton
wait iconRoleBtn

tap iconGiantBtn
tap jurenhua.pingjia04
server kick
tap "确定"
login
not giant_giant
tap iconGiantBtn
wait "觉醒"
