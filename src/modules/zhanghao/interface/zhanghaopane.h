#pragma once

#include <functional>

#include "engine/menu.h"
#include "engine/node.h"

// The screen before the game: a background, the version, a way back, and in their midst what the player has
// to do next.
class LoginScreen : public Node {
 public:
  static std::shared_ptr<LoginScreen> open();  // on the running scene

  LoginScreen();

  // Takes the place of what was shown. Without a way back there is no button for it.
  void show(const std::shared_ptr<Node>& content, std::function<void()> back = nullptr);

 private:
  std::shared_ptr<Node> version_;
  std::shared_ptr<MenuItem> back_;
  Weak<Node> content_;
};
