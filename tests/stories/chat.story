# The chat bar and window, and notices.
screens 640 800 854
server fresh
start
login 1003 veteran

# The window is closed before its input box appears.
tap chat_chat.open
touch closeButton
pass 0.5
not editbox

# A line shows only when the server sends it back.
tap chat_chat.open
wait "还没有人发言"
wait editbox
tap "发送"
wait "输入内容不能为空"
server slow chat.SayAll 2
tap editbox
type "一二三四五六七八九十一二三四五六七八九十一二三四五六七八九完多"
tap "发送"
pass 1
not row1
wait row1
read row1.strokelabel2 = "一二三四五六七八九十一二三四五六七八九十一二三四五六七八九完"
not row1.button1

server say chat.SystemNotice display_type=1 content=今晚九点维护
server say chat.onSayAll {"from": 9001, "nick": "%s\n%d", "level": 3, "content": "100%s\n第二行"}
server say chat.onSayAll from=9048 nick=天下第一 level=80 content=有人来竞技场切磋一下吗
pass 2
see "[系统公告]"
read row2.strokelabel2 = "100%s 第二行"
picture chat
tap closeButton
picture chat-bar
tap iconMoreBtn
pass 1
picture chat-bar-long

# Notices that open a dialog come one after the other, each once.
server say chat.SystemNotice display_type=3 content=请更新游戏
server say chat.SystemNotice display_type=3 content=今晚维护
server say chat.SystemNotice display_type=3 content=请更新游戏
wait "请更新游戏"
not "今晚维护"
tap "确定"
wait "今晚维护"
tap "确定"
pass 1.5
not "确定"
server say chat.SystemNotice {"display_type": 3, "content": "亲爱的各位领主：\n今晚九点到十一点停机维护，请提前下线。\n一、新增三张副本地图，通关可得大量军功和宝石。\n二、竞技场的积分宝箱里加入了新的附魔石。\n三、修正了要塞里气球偶尔无法拾起的问题。\n四、修正了扫荡冷却结束后次数不刷新的问题。\n五、掠夺的保护期从今晚起延长两个小时。\n六、维护之后所有玩家都会收到一封补偿邮件。\n感谢大家一直以来的支持，祝各位领主游戏愉快！\n七、信箱最多保留三十封邮件。\n八、好友最多二十位。\n九、修正了几处文字。\n十、客服信箱全天开放。"}
wait "确定"
picture chat-notice
drag 400 200 400 330 0.3
pass 1
picture chat-notice-end
tap "确定"
server set role.vip.level=3
wait "勇士1晋升为VIP3" 20
server say chat.onUpdateOne update.energy=77
wait "77/250"
