#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/editbox.h"
#include "engine/label.h"
#include "engine/sprite.h"
#include "native/armature.h"

// The choice of one's hero: four of them show what they can do, and each waits for a name.
class CreateHeroPane : public Node {
 public:
  struct Answers {
    std::function<void(int hero)> askNick;  // of the server, which knows the names that are free
    std::function<void(const std::string& nick, int hero)> create;
  };

  explicit CreateHeroPane(Answers answers);

  void proposeNick(const std::string& nick);  // unless the player has written one of his own

 private:
  void choose(int position);  // 1 to 4
  void showOff();
  void drawNick();

  Answers answers_;
  int hero_ = 0;
  std::shared_ptr<Node> pane_;
  std::shared_ptr<EditBox> nick_;
  std::string proposed_;
  Weak<EffectFigure> figure_;
  std::size_t move_ = 0;
};
