# Random taps against a failing server cause no error, and the main screen can be reached again.
seed 1
start
login 1003 veteran
monkey 200
