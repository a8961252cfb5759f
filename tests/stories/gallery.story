# Every kind of node, action and control of the engine at work.
gallery texts
picture gallery-texts
gallery pictures
pass 0.5
picture gallery-pictures
gallery actions
pass 0.5
picture gallery-actions
gallery scenery
pass 2
picture gallery-scenery
gallery controls
picture gallery-controls
gallery lists
drag 120 100 120 300 0.3
pass 1
picture gallery-lists
gallery figures
pass 0.4
picture gallery-figures
gallery effects
pass 0.3
picture gallery-effects
gallery duel
pass 3
picture gallery-duel
