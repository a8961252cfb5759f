# Buttons that lead to other features, and the way back. The chat bar never lies over a window.
server fresh
start
login 1002 veteran
tap iconRoleBtn
tap role_role.juexing
wait "装备进阶"
covered chat_chat.open
tap closeButton
tap iconRoleBtn
tap role_role.jinjie
wait "咒物"
tap closeButton
tap chat_chat.open
tap closeButton
