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
picture chat-world-list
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
tap closeButton

# The personal page has no list, and nothing typed there goes to the world.
window chat-personal-page
see "添加聊天对象"
not row1
tap editbox
type "你好"
tap "发送"
server got 0 chat.SayAll content=你好
tap chat_shijie.textbutton1
see "大家好"
tap closeButton
window chat-answer
pass 0.2
companion got chat.onSayOne "from: 10001 content: 'hello'"

# A private line waits for a player who is away, and a line of broken UTF-8 does no harm.
server kick
wait "您的账号已在别处登录"
companion sends chat.SayOne "to: 10001 content: '回来找我'"
companion sends chat.SayAll "content: 'a\xff\xe4\xb8'"
tap "确定"
login
window chat-private-list
see "回来找我"
tap closeButton
tap chat_chat.open
wait row1
not row2
