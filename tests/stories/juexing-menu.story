# The awakening opens from the main screen, once, and gives the menu back.
server fresh
start develop
login 1002 veteran
tap iconGiantBtn
wait "觉醒"
window awakening
picture awakening-veteran
tap jurenhua.anniu01
drag 700 240 100 240 0.3
pass 1
picture awakening-last-stages
tap giant_giant_8.closeButton
tap giant_giant.closeButton
gone giant_giant

# From the character screen too, without the chat bar over it.
see chat_chat
tap iconRoleBtn
tap "觉醒"
wait giant_giant
not chat_chat
tap closeButton
wait chat_chat
