# Each list is asked for once; a row leads to a hero and a fortress, and back.
screens 640 800 854
server fresh
start
login 1003 veteran
tap iconRankbtn
tap closeButton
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

# Of a tower, a hidden trap and two buildings under way, only the tower shows. Nobody guards this fortress.
server drop view.findPlunderInfo
tap 320 280
tap "查看要塞"
server say view.onFindPlunderInfo {"rival": {"nick": "Anna", "level": 9, "town_level": 3}, "defenceInfo": [{"monster_id": 1, "id": 1001, "level": 1, "row": 4, "column": 3}, {"monster_id": 2, "id": 1004, "level": 1, "row": 8, "column": 3}, {"monster_id": 3, "id": 1001, "level": 1, "row": 11, "column": 3, "remain": 7}, {"monster_id": 4, "id": 1012, "level": 1, "row": 14, "column": 3, "remain": 7}]}
wait "Lv.9 Anna"
see building1
not building2
not building3
not building4
not shouwei
drag 600 200 100 200 0.3
not building1
tap visit.fanhui

tap "掠夺排行"
wait wode
tap subpane2.button1
wait "Lv.80 天下第一"
not wode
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

# This one comes while the same tab waits for its other list.
server slow rank.ListPotency 16
tap iconRankbtn
tap button1
wait "超时" 16
server slow rank.ListPotency 3
tap subpane2.button1
wait wode
see "Lv.80 天下第一"

# A hero and a fortress that come too late are not shown.
server slow view.onSearch 5
tap 320 280
tap "查看资料"
wait "网络中断，请重试" 4
pass 3
not role_role
server slow view.findPlunderInfo 3
tap 320 280
tap "查看要塞"
pass 1
tap closeButton
pass 4
not visit
see iconRankbtn
