# What the services show by themselves.
start develop
pass 1
gallery loading
picture services-loading
gallery rewards
pass 0.5
see "矿物券"
see "获得金钱:5000"
picture services-rewards
pass 1
not "获得金钱:5000"
gallery shows
picture services-shows
