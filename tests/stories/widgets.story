# Every kind of widget, used the way players do.
start develop
pass 1
gallery window
tap "装备"
drag 300 150 300 300 0.3
pass 1
not "强化石 Lv.2"
tap "购买"
see "购买成功"
picture widgets-window
tap closeButton
not "资源列表"

gallery small-window
tap 20 20
see "系统设置"
picture widgets-small-window

gallery messages
pass 0.1
see "体力+20"
picture widgets-messages
tap "取消"
not "是否立即完成"
pass 3.6
not "体力+20"

gallery long-question
picture widgets-long-question
tap "购买"
not "提示"

# The veil keeps the dialog from being answered, and can be seen only later.
gallery veil
touch "重新登录"
covered "网络中断，请重试"
not "努力加载中"
pass 0.7
see "努力加载中"
picture widgets-veil

gallery buttons
tap "Off"
see "On"
tap "风暴骑士"
type "A"
see "风暴A骑士"
tap 120 60
tap 120 60
tap 120 60
see "x3"
picture widgets-buttons

gallery labels
pass 2.1
see "剩余01:28"
picture widgets-labels

gallery aids
tap "佣兵"
pass 0.2
picture widgets-aids
tap "宝石"
see "chose 3"
tap twice
tap twice
see "two taps"
tap twice
wait "one tap" 0.4
tap "私聊"
see "radio 私聊"
drag 130 160 330 160 0.1
see "outside"

gallery counters
picture widgets-counters
gallery numbers
picture widgets-numbers
gallery older-window
picture widgets-older-window
gallery side-window
picture widgets-side-window

# The same on a narrow screen.
screen 640
start develop
pass 1
gallery window
picture widgets-640-window
gallery buttons
picture widgets-640-buttons
gallery counters
picture widgets-640-counters
gallery labels
picture widgets-640-labels
gallery aids
picture widgets-640-aids
gallery older-window
picture widgets-640-older-window
gallery side-window
picture widgets-640-side-window

# The same on a wide screen.
screen 854
start develop
pass 1
gallery window
picture widgets-854-window
gallery buttons
picture widgets-854-buttons
gallery counters
picture widgets-854-counters
gallery labels
picture widgets-854-labels
gallery aids
picture widgets-854-aids
gallery older-window
picture widgets-854-older-window
gallery side-window
picture widgets-854-side-window
