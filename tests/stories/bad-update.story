# Whatever the servers send, the player gets a message, keeps the packages that he has, and the next start continues there.
server garble client <html>
start
wait "下载配置文件出错!请检查网络并重启"
server garble client [1]
start
wait "下载配置文件出错!请检查网络并重启"
picture no-document
# A document that arrives too slowly is given up, like one that never arrives.
server slow client 30
start
wait "下载配置文件出错!请检查网络并重启" 11

server package 00.00.02 path
start
wait "资源版本00.00.02更新失败，错误码3" 20
picture bad-package
tap "手动重启"
not "手动重启"
server package 00.00.02 link
start
wait "更新至版本"
see "00.00.02"
wait "资源版本00.00.02更新失败，错误码3"
server package 00.00.02 bomb
start
wait "资源版本00.00.02更新失败，错误码3"
server conf {"1.4": {"res": {"00.00.02": {"md5": null}}}}
start
wait "资源版本00.00.02更新失败，错误码2"
server conf {"1.4": {"res": {"00.00.02": {"md5": "00000000000000000000000000000000"}}}}
start
wait "资源版本00.00.02更新失败，错误码2"

# The chain of packages leads back to its beginning.
server fresh
server conf {"1.4": {"res": {"00.00.02": {"next": "00.00.01"}}}}
start
wait "版本配置文件下载失败，错误码102"

# A package that is refused, lost or cut off also ends the update.
server fresh
server refuse package 503
start
wait "资源版本00.00.02更新失败，错误码1"
server drop package
start
wait "资源版本00.00.02更新失败，错误码1" 70
server slow package 100
start
wait "资源版本00.00.02更新失败，错误码1" 70
server package 00.00.02 cut
start
wait "资源版本00.00.02更新失败，错误码3"

# All is well again.
server fresh
start
wait "更新至版本"
see "00.00.02"
wait "解压资源"
