# The lists of chat lines that only the harness opens.
server fresh
start
login 1003 veteran
companion joins 阿花 1002 newcomer
companion sends chat.SayAll "content: '大家好'"
companion sends chat.SayOne "to: 10001 content: '悄悄话'"
server say chat.SystemNotice display_type=1 content=今晚维护
wait "今晚维护"
window chat-world-list
see "阿花 Lv1:"
see "[系统:]今晚维护"
not "悄悄话"
tap closeButton
window chat-private-list
see "悄悄话"
tap closeButton
window chat-personal-list
tap caidan
wait "查看帮会"
picture chat-personal-list
tap "关闭"
not "查看帮会"
