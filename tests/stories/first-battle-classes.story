# The other three classes get through the first battle too, each on a screen of another width.
server fresh

player class2
screen 640
start
include parts/new-hero.part
tap zhanghao.hero2
tap zhanghao.chuangjian
include parts/first-battle.part
server got role.Create hero_id=1002

player class3
screen 854
start
include parts/new-hero.part
tap zhanghao.hero3
tap zhanghao.chuangjian
include parts/first-battle.part
server got role.Create hero_id=1003

player class4
screen 800
start
include parts/new-hero.part
tap zhanghao.hero4
tap zhanghao.chuangjian
include parts/first-battle.part
server got role.Create hero_id=1004
