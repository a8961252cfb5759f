#include "modules/lingdi/interface/windows/manorwindow.h"

#include "config/zorder.h"
#include "proxy/uimanager.h"

Weak<LiteFrame> ManorWindow::openDialog(const std::string& directory, const std::string& name) {
  const auto dialog = uiManager->CreatePane<LiteFrame>(directory, name);
  align(*dialog);
  addWindow(dialog, ZORDER_MAIN_DAILOG);
  front_ = dialog;
  return front_;
}

void ManorWindow::giveWayTo(const Weak<LiteFrame>& other) {
  setVisible(false);
  front_ = other;
  other->AddListenerCLose(whileAlive(this, [this] { setVisible(true); }));
}

// The scene's children may be being walked at this moment, so the other one leaves with the next frame.
void ManorWindow::onExit() {
  BaseWindow::onExit();
  if (front_) front_->runAction(action::removeSelf());
}
