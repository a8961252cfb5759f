# The first battle, lesson by lesson.
server fresh
start
include parts/new-hero.part
tap zhanghao.chuangjian
wait curtain 20
picture first-battle-controls
pass 0.1
server got 1 datacenter.firstfight linkid=2
tap curtain
see "按住这里，向前走"
picture first-battle-move
pass 0.1
server got 1 datacenter.firstfight linkid=3
fight tips2
not tips1
pass 0.1
server got 1 datacenter.firstfight linkid=4
tap joystick.jump
see tips4
pass 0.1
server got 1 datacenter.firstfight linkid=6
tap joystick.sprint
see tips5
pass 0.1
server got 1 datacenter.firstfight linkid=7
fight curtain
see "四连击"
tap curtain
see tips7
pass 0.1
server got 1 datacenter.firstfight linkid=9

# The goblin waits for who puts the phone aside, and comes after who runs past it and then only holds the button.
pass 240
hold d
pass 0.8
release d
finger 1 down joystick.attack
wait tips9 3
finger 1 up
picture first-battle-skill
fight tips8
pass 0.5
server got 1 datacenter.firstfight linkid=10
fight hpline.boss
strip first-battle-entrance 8 25
wait exchange_word.strip
picture first-battle-vow
tap exchange_word.strip
see "宙斯:"
tap exchange_word.strip
wait hpline.giant
see tips10
pass 1.5
picture first-battle-shake
server got 1 datacenter.firstfight linkid=11

# The sixth shake does nothing, the seventh changes the form.
shake
shake
shake
shake
shake
shake
see hpline.giant
shake
not hpline.giant
not tips10
wait "变成巨人"
picture first-battle-giant
pass 0.1
server got 1 datacenter.firstfight linkid=12
tap curtain
pass 1
picture first-battle-giant-skills
pass 20  # a beginner who first reads the panel still wins
fight "让它跑了"
picture first-battle-escape
wait iconRoleBtn
server got 0 datacenter.firstfight
wait "信使小雀"
