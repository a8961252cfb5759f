# The workbench shows any layout by its two names, with its file as it is now.
start develop view=ui_viewer
wait "创建面板"
tap 720 400
type "tongyong"
tap "创建面板"
see "名字不能为空"
tap 720 360
type "common_bnshengjipane"
tap "创建面板"
see "pane名去掉后面的“pane”四个字母"
picture layouts-workbench
