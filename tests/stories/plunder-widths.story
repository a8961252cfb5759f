# The target screen, and a raid on every kind of building, on a narrow and a wide screen.
screens 640 854
server fresh
start develop
login 1003 veteran
tap iconPlunderBtn
tap "寻找对手"
wait plunderBeginBtn
picture plunder-target
window raid
pass 4
hold d
strip plunder-walk 8 40
release d
picture plunder-raid
