# What no screen opens: the offer of a missing resource, and two forms of announcement.
server fresh
start
login 1001 newcomer
window resource_offer
see "你需要更多的军功"
see "13"
picture resource-offer
tap "购买"
wait "军功+1200"
not manor_common_7

window picture_announcement
see guide_bangzu
picture unlock-picture
tap 20 240
not guide_bangzu

window new_open
pass 0.6
picture unlock-captions
gone newopen 2
