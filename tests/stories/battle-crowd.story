# A hero with its companions holds the attack button in the midst of monsters that fight back.
battle hero=1001 level=20 monsters=1003,1002,1007,1005 mercenaries=1001,1005 spirit=1001
hold d
wait "within reach"
release d
hold j
strip battle-crowd 12 6
wait "no enemy" 30
