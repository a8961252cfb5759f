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

# The copy of the day's task is marked.
tap exitBtn
server say task.onRoleDailyTask {"task_info": [{"id": 4001, "type": 2, "task_type": 4, "copy_id": 1005, "star": 3, "is_copy_task_over": 0}]}
pass 0.2
tap iconTranscriptBtn
wait taskmark
picture worldmap-task
