# The bot raids a fortress with every kind of building, then its guard beast.
start develop
login 1001 veteran
window raid
pass 4
fight go
picture plunder-way-open
hold d
gone go 20
release d
pass 1
picture plunder-beast
fight plunder_promptresult
tap "确定"
wait "寻找对手"
server got 0 plunder.over
