#include "ui/basepane.h"

#include <algorithm>

#include "config/zorder.h"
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

void addWindow(const std::shared_ptr<Node>& window, int z) {
  const auto isAmongWindows = [](int order) { return order > ZORDER_MAINGAME && order < ZORDER_GUIDE; };
  const auto scene = gameQueries->currentScene();
  for (const auto& other : scene->getChildren()) {
    const bool isOpenWindow = other->isVisible() && dynamic_cast<const LiteFrame*>(other.get());
    if (isOpenWindow && isAmongWindows(z) && isAmongWindows(other->getZ())) z = std::max(z, other->getZ());
  }
  scene->addChild(window, z);
}
