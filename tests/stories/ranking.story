# Each list is asked for once; a row leads to a hero and a fortress, and back.
screens 640 800 854
server fresh
start
login 1003 veteran
tap iconRankbtn
picture ranking-entry
disabled button2
tap button1
tap subpane2.button1
wait "玩家战力总排行"
wait wode
picture ranking-power

tap 320 280
picture ranking-popup
tap "查看资料"
wait "角色"
tap closeButton
tap 320 280
tap "查看要塞"
wait visit.fanhui
picture ranking-fortress
tap shouwei
pass 0.5
picture ranking-guard
tap visit.fanhui
see "玩家战力总排行"
not iconRankbtn

tap "掠夺排行"
wait wode
tap "拥兵排行"
wait wode
picture ranking-mercenaries
tap "战力排行"
server got 1 rank.GetPotencySection page=1 pagesize=20

# The late reply comes under another tab, and is dropped.
server slow rank.ListDefence 17
tap "防御关卡排行"
pass 14
not "超时"
wait "超时" 2
tap "拥兵排行"
pass 4
see "玩家拥兵总排行"
tap "防御关卡排行"
wait wode
server got 2 rank.GetDefenceSection
picture ranking-defences
tap closeButton
wait iconRankbtn
