# Hero 1004 against a monster that only stands there.
battle hero=1004 monsters=1003 ai=0 hp=1000000
include battle-moves.part
