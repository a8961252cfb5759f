/*
 * Fills in the conditions of the given copy and wires two buttons that share one closing step.
 */
#include "modules/zhandou/interface/exitwindow.h"

#include "ui/textbutton.h"
#include "util/timetext.h"

ExitWindow::ExitWindow(const Opening& opening) : BaseWindow("zhandou", "checkpoint_tuichufuben") {
  const data::CopyRow& copy = *opening.copy.row;
  get<Label>("biaoti")->setString(say("确定要退出副本?"));
  get<Label>("shuoming01")->setString(say("副本通关"));
  get<Label>("shuoming02")->setString(TimeToStr(copy.pass_time) + say("钟内完成"));
  get<Label>("shuoming03")->setString(say("血量高于%.2f%%", copy.pass_hp));

  const auto close = [this, onClose = opening.close_func] {
    if (onClose) onClose();
    removeFromParent();
  };
  get<TextButton>("anniu02")->AddListener(close);
  // Confirming runs ok_func before close_func, and the window goes last. The callbacks are copied,
  // as the opening is only borrowed.
  get<TextButton>("anniu01")->AddListener([close, onConfirm = opening.ok_func] {
    if (onConfirm) onConfirm();
    close();
  });
}
