# A reward copy earns a card by time. Then results that this server never sends: they must all be closable.
server fresh
start
login 1001 veteran
tap iconTranscriptBtn
tap toElite
tap copy4001
tap zhandou
wait boss.mingzi
read boss.shuzi > 0
see timer2
pass 2
picture dungeon-reward-copy
fight textbutton1
server got 1 copy.updateResult copy_id=4001 specialCardCnt=1
picture dungeon-reward-result
server say copy.onUpdateResult {"copy_id": 4001, "copy_type": 4, "exp": 0, "normalCards": [{"type": "beast", "id": 1001, "cnt": 1}, {"type": "unheard_of", "cnt": 2}, {"type": "silver", "cnt": 500}]}
pass 0.5
picture dungeon-reward-failed
tap textbutton1
pass 1
tap deal1.button1
pass 0.8
tap deal2.button1
pass 0.8
tap deal3.button1
pass 1.8
see deal2.face
picture dungeon-card-faces
tap textbutton1
wait copy4001
server got 1 copy.quitCopy
