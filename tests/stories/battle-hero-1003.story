# Hero 1003 against a monster that only stands there.
battle hero=1003 monsters=1003 ai=0 hp=1000000
include battle-moves.part
