# A first start brings two packages, a second one nothing.
start
wait "更新至版本"
picture update
pass 15
start
pass 8
not "更新至版本"
picture boot
