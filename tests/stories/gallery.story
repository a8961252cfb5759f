# Every kind of node, action and control of the engine at work. To watch: story --show
screens 640 800 854

gallery texts
see "你挑战风暴骑士失败！"
pass 1
picture gallery-texts

gallery pictures
pass 2.5
picture gallery-pictures

gallery actions
pass 3.3
picture gallery-actions

gallery scenery
pass 3
picture gallery-scenery

gallery controls
tap "+"
read count = "4"
tap "请输入"
type "勇士 Brannoch!"
key backspace
key enter
see "勇士 Brannoch"
not "Brannoch!"
tap "shop"
drag 330 110 580 210 0.6
picture gallery-controls
tap "opens a dialog"
touch "+"  # behind the dialog
read count = "4"
picture gallery-dialog
tap "OK"
not "OK"

gallery lists
drag 100 220 100 400 0.3
drag 560 300 560 420 0.4
drag 560 90 440 90 0.3
pass 2
picture gallery-lists

gallery figures
pass 3.9
picture gallery-figures

gallery effects
pass 2.15
picture gallery-effects

gallery physics
pass 1.2
picture gallery-physics
pass 5

gallery duel
pass 1.5
picture gallery-duel
pass 4
