# A late list of guards opens no picker under the catalogue.
start
login 1003 veteran
tap iconDefenseBtn
wait building3
pass 1
server slow defence.getBeastList 14
tap "派遣佣兵"
pass 10.5
tap screen1
tap showBuildBtn
pass 5
not "绿色品质"
tap fort_build.closeButton
gone fort_build
