# The snippets that draw something, and the windows that no other story opens by name.
server fresh
start develop
login 1003 veteran
window snippet-unlock
pass 0.3
picture harness-unlock
window snippet-seven-days
pass 0.5
picture harness-seven-days
tap 400 240
see iconRoleBtn
window snippet-button
tap testButton
picture harness-button
window online-reward
pass 0.5
picture harness-online-reward
tap closeButton
window raid
wait joystick.attack
picture harness-raid
