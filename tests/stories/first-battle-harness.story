# What only the harness opens: a caption, and the boss's map by itself.
start develop
login 1001 midgame
window caption
wait "灯历九百"
gone caption
window first-battle
wait "四连击"
tap curtain
fight tips8
fight exchange_word.strip
