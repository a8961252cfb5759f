#include "ui/basepane.h"

#include <algorithm>

#include "config/zorder.h"
#include "ui/dialog.h"
#include "ui/layout.h"

BaseCustomPane::BaseCustomPane(const std::string& directory, const std::string& name) {
  const Layout& layout = layouts->get(directory, name);
  setContentSize(layout.size);
  layouts->fill(*this, layout, name);
}

BaseWindow::BaseWindow(const std::string& directory, const std::string& name)
    : LiteFrame(frameOf(layouts->get(directory, name))) {
  layouts->fill(*this, layouts->get(directory, name), name);
  align(*this);
}

bool isWindow(const Node& node) {
  return dynamic_cast<const LiteFrame*>(&node) || dynamic_cast<const Dialog*>(&node);
}

void addWindow(const std::shared_ptr<Node>& window, int z) {
  constexpr std::pair<int, int> kLevels[] = {{ZORDER_MAINGAME, ZORDER_GUIDE},  // windows, and then dialogs
                                             {ZORDER_ANNOUNCE, ZORDER_MUM_LOADING}};
  const auto scene = gameQueries->currentScene();
  for (const auto& other : scene->getChildren()) {
    if (!other->isVisible() || !isWindow(*other)) continue;
    for (const auto& [below, above] : kLevels) {
      const auto isWithin = [&](int order) { return order > below && order < above; };
      if (isWithin(z) && isWithin(other->getZ())) z = std::max(z, other->getZ());
    }
  }
  scene->addChild(window, z);
}
