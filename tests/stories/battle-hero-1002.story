# Hero 1002 against a monster that only stands there.
battle hero=1002 monsters=1003 ai=0 hp=1000000
include battle-moves.part
