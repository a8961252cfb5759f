#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/editbox.h"
#include "modules/zhanghao/interface/herostage.h"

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
  void addHeroButtons();
  void addNickBox();

  void choose(int position);  // 1 to 4
  void describe(int position);
  void showFigures();
  void markSkill(int slot);
  void drawNick();

  Answers answers_;
  const data::HeroRow* hero_ = nullptr;
  std::shared_ptr<Node> pane_;
  std::shared_ptr<EditBox> nick_;
  std::string proposed_;
  Weak<HeroStage> stage_;
};
