# The window of the seven days goes on to the last day, and closes with the event.
server fresh
start
login 1003 veteran
server set state.SevenDays first_day=16199
tap seven_activity
wait tier1
scroll liebiao tier7.anniu
disabled tier7.anniu
skip 12 hours
skip 7 minutes
wait tier7.anniu
pass 5
enabled tier7.anniu
picture seven-days
skip 1 day
pass 5
not tier7
not seven_activity
