# A first start brings two packages, the second of them slowly; one of them asks for a restart, which brings nothing more.
server conf {"1.4": {"res": {"00.00.01": {"restart": true}}}}
server slow package.00.00.02 4
start network=mobile
wait "当前为非wifi网络,是否继续更新？"
tap confirm
wait "更新至版本:00.00.02"
pass 3
picture update
wait "更新完成,请重启游戏!"
tap "确定"
not "确定"
start network=mobile
wait "解压资源"
not "是否继续更新"
pass 3
picture boot
