# The views of the development environment that need no server. layouts.story has the workbench.
start develop view=map_viewer
wait joystick.attack
pass 1
picture harness-map

start develop view=arena_viewer
wait "陪练"
pass 1
picture harness-arena

start develop view=battle_viewer
wait "does idle"
key 501
wait "hero_1002"

start develop view=defence_viewer
wait showBuildBtn
pass 1
picture harness-defence

start develop view=pane_viewer
pass 1
picture harness-pane

start develop view=ani_viewer
wait effect_resurrection
pass 0.4
picture harness-ani

start develop view=vo_viewer
pass 0.2
not zhanghao.loginbtn

start develop view=common_viewer
wait "test strokelabel"
picture harness-common
start develop view=nosuch
wait "test strokelabel"

start develop view=plunder_viewer
wait joystick.attack
pass 1
picture harness-plunder
key 119
wait joystick.attack
