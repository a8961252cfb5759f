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
tap iconGiantBtn
wait "觉醒"
