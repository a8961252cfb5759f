# The ways from the map into other features and back, a new login, and a building that opens.
server fresh
start
login 1001 midgame
tap buildings.Strengthen
tap popup.anniu02
tap closeButton
tap buildings.Skill
tap popup.pushbutton1
tap closeButton
drag 700 170 520 170 0.2
pass 1
tap buildings.HeroAltar
tap closeButton
tap buildings.SoulAlter
tap popup.pushbutton3
tap closeButton
tap iconRoleBtn
not territory
tap closeButton
see territory

# After hiding, showing and a new login the loop runs again: a finished batch is reported every second.
tap buildings.SoulAlter
server close
tap "确定"
tap zhanghao.loginbtn
tap zhanghao.button1
wait iconRoleBtn 20
pass 2
server drop manor.FinishProductMagic always
server say manor.Update {"magic_factory": {"products": [{"id": 101, "remain": 0}]}}
pass 3
server got 2 manor.FinishProductMagic product_id=101
server mend

server fresh
start
login 1001 newcomer
pass 0.2
picture territory-newcomer
not buildings.HeroAltar
server set manor.town.level=2
wait "怪物酒馆"
pass 1
picture territory-unlock
tap 20 240
drag 700 170 520 170 0.2
wait buildings.HeroAltar
see buildings.SoulAlter
