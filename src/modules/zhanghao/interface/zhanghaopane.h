#pragma once

#include <functional>
#include <vector>

#include "ui/button.h"

// The screen before the game. Around the edges it shows the four heroes, the version and a button to go back;
// in the middle, what the player has to do next.
class LoginScreen : public Node {
 public:
  LoginScreen();

  // Takes the place of what was shown. Without a way back there is no button for it.
  void show(const std::shared_ptr<Node>& content, std::function<void()> back = nullptr);
  void cover(const std::shared_ptr<Node>& content, std::function<void()> back);  // needs the whole screen

 private:
  std::vector<std::shared_ptr<Node>> sides_;  // what stands around the content
  std::shared_ptr<Button> back_;
  Weak<Node> content_;
};
