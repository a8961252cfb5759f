# A login that follows one lost on the world map, or under a window, begins with a main screen that works.
server fresh
start
login 1001 midgame
tap iconTranscriptBtn
wait exitBtn
server kick
tap "确定"
login
tap iconGiantBtn
tap closeButton
wait iconRoleBtn

tap iconGiantBtn
tap jurenhua.pingjia04
server kick
tap "确定"
login
not giant_giant
tap iconGiantBtn
wait "觉醒"

# The server tells only once who has raided him while he was away.
server say plunder.Notify is_special=0 score=78
server kick
tap "确定"
login
wait "你的城镇在你不在的时候遭到了掠夺。"
tap "确定"
tap iconGiantBtn
wait "觉醒"

# The question also appears while a request waits for its reply.
tap closeButton
tap main_ziyuan.btnbuysilver
server drop exchange.OnExchange
tap btnbuy
server close
wait "网络中断，请重试"
touch "确定"
gone "网络中断，请重试" 1
