# What the services show by themselves, on the narrowest screen, the usual one and the widest.
screen 640
start develop
pass 1
gallery loading
picture services-loading-640
gallery rewards
pass 0.5
picture services-rewards-640
gallery shows
picture services-shows-640
gallery questions
tap "two"
picture services-question-640

screen 854
start develop
pass 1
gallery loading
picture services-loading-854
gallery rewards
pass 0.5
picture services-rewards-854
gallery shows
picture services-shows-854
gallery questions
tap "two"
picture services-question-854

screen 800
start develop
pass 1
gallery rewards
pass 0.5
see "矿物券"
see "获得金钱:5000"
picture services-rewards
pass 1
not "获得金钱:5000"

gallery questions
tap "one"
picture services-question-one
touch "two"  # lies under the question
not "仓库"
tap "确定"
not "取消升级"
tap "two"
picture services-question-two
tap "取消"
tap "price"
picture services-question-price
tap "确定"
pass 0.5
see "金币-800"
picture services-drift
pass 0.6
see "4200"

# An answer that leads to another scene.
tap "no way out"
picture services-question-forced
tap "确定"
pass 1.2
see "Loading..."
picture services-loading
wait "giant, star 1" 1
picture services-shows
