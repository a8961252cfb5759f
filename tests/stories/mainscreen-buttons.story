# A window that takes the screen hides it, and gives it back when it closes.
server fresh
start
login 1003 veteran
tap iconBagBtn
gone iconRoleBtn
tap closeButton
tap iconShopBtn
gone iconRoleBtn
tap closeButton
tap iconGiantBtn
gone iconRoleBtn
tap closeButton
tap headRolebtn
gone iconRoleBtn
tap closeButton
tap baohuqi.zengjia
covered iconRoleBtn
tap closeButton
wait iconRoleBtn

# A list of copies that never comes leaves the player on the main screen.
server drop copy.getList
tap iconTranscriptBtn
pass 10.5
see iconRoleBtn

tap main_ziyuan.btnbuysilver
wait "用少量钻石换取大量金币"

# While a store reviews the build there are no rankings.
server conf {"review": 1}
start
login
see iconTaskbtn
not iconRankbtn

# A button that is held while another screen opens and hides it opens nothing.
finger 1 down iconPlunderBtn
tap iconShopBtn
finger 1 up
pass 0.5
not "寻找对手"
tap shop_shop.closeButton
wait iconRoleBtn
finger 1 down iconMailBtn
tap iconDefenseBtn
wait showBuildBtn
finger 1 up
pass 1
see showBuildBtn
tap exitBtn
finger 1 down iconShopBtn
tap iconTranscriptBtn
wait copy1001
finger 1 up
pass 1
see copy1001
