#pragma once

#include <map>
#include <string>

#include "engine/node.h"

// The small menus of a map, one for each building, of which one is visible at a time, and the window that one
// of them has opened.
class PopupMenus {
 public:
  void add(const std::string& key, const std::shared_ptr<Node>& menu) { menus_[key] = menu; }

  // Closes the window and hides all other menus. Null when this one was visible already.
  std::shared_ptr<Node> show(const std::string& key);
  void allClose();  // the menus

  void addCureentPane(const std::shared_ptr<Node>& window) { window_ = window; }
  void currentVClose();
  void initCurrentV() { window_ = nullptr; }  // forgets it

 private:
  std::map<std::string, Weak<Node>> menus_;
  Weak<Node> window_;
};
