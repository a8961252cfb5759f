#pragma once

#include <memory>
#include <string>

#include "ui/gamequeries.h"
#include "ui/layouts.h"
#include "ui/liteframe.h"

// The bases of screens. The class is the root of its layout, so it finds the elements with get<>(), its
// listeners may capture `this`, and all it knows ends when it leaves the screen. docs/architecture.md has an
// example.

// A piece of a screen: a card, a row, a panel.
class BaseCustomPane : public Pane {
 protected:
  BaseCustomPane(const std::string& directory, const std::string& name);
};

// A window, in the middle of the screen.
class BaseWindow : public LiteFrame {
 protected:
  BaseWindow(const std::string& directory, const std::string& name);
};

bool isWindow(const Node& node);  // or whatever else keeps touches from what is behind it

// Adds a window to the current scene at `z`, or higher if an open window would hide it. The window opened
// last gets the touches, so one that a late reply opens must not lie under another.
void addWindow(const std::shared_ptr<Node>& window, int z);

// Makes a window and puts it on the current scene, which owns it. The handle is false once the window has
// closed or gone with its scene.
template <class Window, class... Args>
Weak<Window> openWindow(int z, Args&&... args) {
  const auto window = std::make_shared<Window>(std::forward<Args>(args)...);
  addWindow(window, z);
  return window;
}
