#pragma once

#include <memory>
#include <string>

#include "engine/editbox.h"
#include "modules/zhanghao/interface/herostage.h"
#include "ui/basepane.h"
#include "zarn/subject.h"

struct NewHero {
  std::string nick;
  int id = 0;
};

// The choice of one's hero: the four classes show their skills, and the player enters a name.
class CreateHeroPane : public BaseCustomPane, public subject {
 public:
  static constexpr zarn::Event<int> ASK_NICK{"CreateHeroPane.ASK_NICK"};  // a free name for this class
  static constexpr zarn::Event<NewHero> CREATE{"CreateHeroPane.CREATE"};

  CreateHeroPane();

  void chooseFirst();                         // once the listeners are there
  void proposeNick(const std::string& nick);  // unless the player has written one of his own

 private:
  void addHeroButtons();
  void addNickBox();

  void choose(int position);  // 1 to 4
  void describe(int position);
  void showFigures();
  void markSkill(int slot);
  void drawNick();

  const data::HeroRow* hero_ = nullptr;
  std::shared_ptr<EditBox> nick_;
  std::string proposed_;
  Weak<HeroStage> stage_;
};
