# The workbench opens any layout by its two names. The next tap closes it.
start develop view=ui_viewer
wait "创建面板"
tap 720 400
type "tongyong"
tap "创建面板"
see "名字不能为空"
pass 3.6
tap 720 360
type "common_bnshengji"
tap "创建面板"
see "角色等级30级才可以升级"
picture layouts-workbench
tap "创建面板"  # a second one above it
tap 100 100
see "角色等级30级才可以升级"
pass 0.3
tap 100 100
not "角色等级30级才可以升级"
tap 790 360
type "_none"
tap "创建面板"
see "common_bnshengji_none.json"  # is missing, and the workbench goes on
tap 720 360
type "pane"
tap "创建面板"
see "pane名去掉后面的“pane”四个字母"

# A story needs no workbench for it.
layout tongyong common_anniubg
see "详情"
not "上阵"
