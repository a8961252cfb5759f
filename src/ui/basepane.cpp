/*
 * Fills panes and windows from their layouts, and stacks new windows above open ones.
 */
#include "ui/basepane.h"

#include <algorithm>

#include "engine/input.h"
#include "ui/layout.h"

BaseCustomPane::BaseCustomPane(const std::string& directory, const std::string& name) {
  const Layout& layout = layouts->get(directory, name);
  setContentSize(layout.size);
  layouts->fill(*this, layout, name);
}

BaseWindow::BaseWindow(const std::string& directory, const std::string& name)
    : LiteFrame(frameOf(layouts->get(directory, name))) {
  // Looked up a second time because the base class needed the frame before there was a window to
  // fill.
  layouts->fill(*this, layouts->get(directory, name), name);
  align(*this);
}

bool isWindow(const Node& node) {
  return std::ranges::any_of(node.getChildren(), [](const auto& child) {
    return dynamic_cast<const PriorityLayer*>(child.get()) != nullptr;
  });
}

void addWindow(const std::shared_ptr<Node>& window, int z) {
  const auto scene = gameQueries->currentScene();
  for (const auto& other : scene->getChildren()) {
    const bool isRival = Input::levelOf(other->getZ()) == Input::levelOf(z);
    // Only visible windows of the same input level raise `z`, so the new window never leaves its
    // level. It may end up equal to the highest, and then lies later in the scene's order.
    if (isRival && other->isVisible() && isWindow(*other)) z = std::max(z, other->getZ());
  }
  scene->addChild(window, z);
}
