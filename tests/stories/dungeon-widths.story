# A crowded fight, and the pieces that only the harness shows.
screens 640 854
server fresh
start
login 1002 midgame
server set giant.energy=300
server set {"role": {"hero": {"level": 3, "equips": []}, "mercenary_first_id": 0}}
pass 0.1
window dungeon
fight combo
pass 4
hold j
pass 0.7
picture dungeon-fight
strip dungeon-fight-strip 6 8
release j
see hero.hp
see hpline.giant
see potion.button1
see joystick.jump
window battle-upgrades
tap textbutton1
window battle-cards
tap card3.button1
pass 1
picture battle-cards
tap textbutton1
window battle-award
window battle-copy-award
see "已完成"
window battle-pieces
see "01:02:05"
picture battle-pieces
