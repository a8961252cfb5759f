# Everything that the engine can draw and do.
gallery texts
picture gallery-texts
gallery pictures
pass 0.5
picture gallery-pictures
gallery figures
pass 2
picture gallery-figures
gallery duel
pass 3
picture gallery-duel
