# Buttons that lead to other features, and the way back. The chat bar never lies over a window.
server fresh
start
login 1002 veteran
tap iconRoleBtn
tap role_role.juexing
wait "点击巨人查看技能"
not chat_chat.open
tap closeButton
tap iconRoleBtn
tap role_role.jinjie
wait "咒物"
tap closeButton
tap chat_chat.open
tap closeButton

# Tasks lead to the chat, to the friends, to the arena and to advice for the player's level.
server set task.onRoleDailyTask {"task_info": [{"id": 11001, "type": 11, "task_type": 11, "target": 3, "show_target": 3}]}
tap iconTaskbtn
tap "前往"
wait "世界聊天"
covered chat_chat.open
tap closeButton
server set task.onRoleDailyTask {"task_info": [{"id": 12001, "type": 12, "task_type": 12, "target": 3, "show_target": 3}]}
tap iconTaskbtn
tap "前往"
wait "还没有好友，去查找一位吧"
not chat_chat.open
tap closeButton
server set task.onRoleDailyTask {"task_info": [{"id": 10001, "type": 1, "task_type": 10, "target": 2}]}
tap iconTaskbtn
tap "前往"
wait "换一批"
not chat_chat.open
tap fanhui
server set task.onRoleDailyTask {"task_info": [{"id": 3001, "type": 3, "task_type": 3, "begin": 9999999, "cur": 9999999, "target": 10000299, "show_target": 300}]}
tap iconTaskbtn
tap "前往"
wait "技能练到70级"
tap closeButton

# From a shortage at the blacksmith through alchemy to the VIP window and the recharge window.
server set manor.town.silver=0 manor.silver_repository.store=0 role.gold=0
tap buildings.Strengthen
tap popup.anniu02
tap qianghua.anniu
tap "确定"
wait subpane1.spendgold
tap btnbuy
tap "确定"
wait product1
tap closeButton
server say exchange.OnGetExchangeInfo remain_times=0 total_times=5
tap "查看VIP"
pass 0.3
covered closepane
tap closeButton
tap closepane
see qianghua.anniu
covered chat_chat.open
tap closeButton
see chat_chat.open
