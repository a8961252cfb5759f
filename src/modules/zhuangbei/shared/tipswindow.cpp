#include "modules/zhuangbei/shared/tipswindow.h"

#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"
#include "ui/align.h"
#include "ui/layouts.h"

std::shared_ptr<LiteFrame> openTips(const std::string& layout, std::function<void()> onClose, int z) {
  resourceProxy->LoadResourceByModule("zhuangbei");
  auto tips = layouts->create<LiteFrame>("zhuangbei", layout);
  align(*tips);
  tips->SetClose(false);
  tips->AddListenerCLose(std::move(onClose));
  sceneProxy->GetCurrentScene()->addChild(tips, z);
  return tips;
}
