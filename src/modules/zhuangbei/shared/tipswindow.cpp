/*
 * Loads the module's resources before it creates the layout that needs them, and returns the
 * window already added at depth z, still to be filled.
 */
#include "modules/zhuangbei/shared/tipswindow.h"

#include "proxy/resourceproxy.h"
#include "ui/align.h"
#include "ui/basepane.h"

std::shared_ptr<LiteFrame> openTips(const std::string& layout, std::function<void()> onClose, int z) {
  resourceProxy->LoadResourceByModule("zhuangbei");
  auto tips = layouts->create<LiteFrame>("zhuangbei", layout);
  align(*tips);
  tips->SetClose(false);
  tips->AddListenerCLose(std::move(onClose));
  addWindow(tips, z);
  return tips;
}
