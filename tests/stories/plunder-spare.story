# The older windows of plunder, which only the harness opens.
start develop
login 1001 veteran
window raid-accounts
read amount1 = "x12800"
read amount4 = "+16"
see star2
not star3
picture plunder-accounts
tap "退出"
not amount1

window raid-reports
see "暂无战报"
tap plunder_grand.closeButton
tap iconMailBtn
wait row1
tap plunder_grand.closeButton
window raid-reports
not "暂无战报"
not "复仇"
picture plunder-reports
tap "攻击战报"
see "暂无战报"
tap "防御战报"
not "暂无战报"
