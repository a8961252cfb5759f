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
tap 774 454
not "资源列表"

# A server that doesn't answer.
gallery shop
see "Lv.1红宝石"
tap "购买"
pass 0.8
see "努力加载中"
pass 9.3
see "网络中断，请重试"
picture widgets-shop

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

# The veil keeps the dialog from being answered, and can be seen only later.
gallery veil
tap "重新登录"
see "网络中断，请重试"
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
picture widgets-buttons

gallery counters
picture widgets-counters
gallery numbers
picture widgets-numbers
gallery older-window
picture widgets-older-window
gallery side-window
picture widgets-side-window
