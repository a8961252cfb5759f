# Two players online together invite each other, give and take energy, and chat. The client is 10001, 阿花 10002.
server fresh
start
login 1003 veteran
companion joins 阿花 1002 midgame

tap iconFriendBtn
wait "还没有好友，去查找一位吧"
tap "查找"
tap friend_friend.textbutton4
wait "非法名字!"
tap editbox
type "阿花"
tap friend_friend.textbutton4
wait "Lv.30 阿花"
picture friends-found
tap "添加"
wait "已经发送请求"
companion got friend.onHasNewInvite "new_friend_count: 1"
companion sends friend.invite "friend_id: 10001"
tap "验证"
wait "Lv.30 阿花"
tap closeButton

# With an invitation waiting, the window opens on that tab.
tap iconFriendBtn
wait "Lv.30 阿花"
server slow friend.onAgree 0.5
tap "同意"
disabled row1.textbutton2
wait "没有待确认的邀请"
companion sends friend.getGiftList
companion got friend.onGetGiftList "friend_num: 1 list { nick: '勇士1' last_login_time: 0 accept: 0 }"

tap friend_friend.textbutton1
disabled row1.textbutton2
tap "赠送体力"
disabled row1.textbutton1
companion sends friend.getGiftList
companion got friend.onGetGiftList "list { accept: 1 }"
companion sends friend.presentEnergy "friend_id: 10001"
tap closeButton
tap iconFriendBtn
pass 0.2

# While his energy is full he can't take the gift, which stays in the list.
tap "接受体力"
wait "接收体力已达上限"
server set role.energy=100
pass 0.2
tap "接受体力"
wait "体力+5"
disabled row1.textbutton2
tap closeButton
wait "105/250"

companion sends chat.SayAll "content: '谢谢你的体力'"
wait "谢谢你的体力"
tap chat_chat.open
tap editbox
type "不客气"
tap "发送"
companion got chat.onSayAll "nick: '勇士1' content: '不客气'"
read row1.strokelabel2 = "不客气"
tap "谢谢你的体力"
tap "个人信息"
wait "Lv.30 阿花"
tap closeButton
tap row2.button1
tap "加为好友"
wait "对方已经是你好友"
tap closeButton

# She goes offline; an inhabitant accepts at once.
companion leaves
skip 2 hours
tap iconFriendBtn
wait "最近登录:2小时前"
disabled row1.textbutton1
skip 1 day
pass 5
enabled row1.textbutton1
tap "查找"
tap editbox
type "天下第"
tap friend_friend.textbutton4
wait "找不到该玩家"
tap editbox
type "一"
tap friend_friend.textbutton4
tap "添加"
tap friend_friend.textbutton1
wait "[2/20]"
gone "已经发送请求"
picture friends
touch "Lv.30 阿花"
wait "删除好友"
picture friends-menu
tap "删除好友"
wait "是否删除【阿花】好友？"
tap "确定"
wait "[1/20]"
not "阿花"

# The profile opens over the window.
touch "Lv.80 天下第一"
tap "查看资料"
pass 1
server got 1 view.search other_id=9048
covered friend_friend.textbutton2
tap closeButton
touch "Lv.80 天下第一"
tap "查看要塞"
wait visit.fanhui
tap visit.fanhui
see iconFriendBtn
