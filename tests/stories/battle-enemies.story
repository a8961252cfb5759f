# A boss makes its entrance and announces a move; towers fire; a mercenary uses its skill.
battle monsters=2001 attributes=1016 ai=0 opening=1
wait "enemy enter"
wait "enemy idle"
battle monsters=2005 attributes=1016 ai=0 skill=4
wait "enemy skill4"
pass 0.7
picture boss-warning
wait "does knockout"
battle buildings=1014
wait "does hurt"
battle monsters=1002 mercenaries=1011 ai=0 hp=1000000 skill=2
wait "enemy knockout"
