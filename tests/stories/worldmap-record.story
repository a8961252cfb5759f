# With the first chapter won the map ends at the first copy of the second, also after a restart of the server.
server fresh
start
login 1003 midgame
server set copy.onGetList {"copyList": [{"copy_id": 1012, "star": 3}], "last_copy": 1012}
server restart
start
login
tap iconTranscriptBtn
wait title1
see copy1001
drag 600 400 450 400 0.2
pass 0.5
see title1
drag 600 400 300 400 0.2
pass 0.5
see copy1013
not copy1014
drag 600 400 300 400 0.2
pass 0.5
see title2
picture worldmap-record
