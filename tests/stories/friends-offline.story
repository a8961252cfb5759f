# An invitation waits for a player who is offline.
server fresh
start
login 1001 veteran
player second
start
login 1003 veteran
tap iconFriendBtn
tap "查找"
tap editbox
type "勇士1"
tap friend_friend.textbutton4
wait "最近登录:1小时前"
tap "添加"
wait "已经发送请求"

player first
start
login
tap iconFriendBtn
wait "Lv.70 勇士2"
picture friends-invitation
tap "拒绝"
wait "没有待确认的邀请"
server got 1 friend.refuse friend_id=10002

# A new login closes the window.
server close
tap "确定"
login
not friend_friend
see chat_chat.open
tap iconFriendBtn
wait "[0/20]"
