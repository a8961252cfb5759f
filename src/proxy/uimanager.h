#pragma once

#include <functional>
#include <memory>
#include <string>

#include "native/armature.h"
#include "proxy/rewardview.h"
#include "proxy/shortcuts.h"
#include "ui/align.h"
#include "ui/basepane.h"
#include "ui/customtableview.h"
#include "ui/dialog.h"
#include "ui/loadingbar.h"
#include "ui/tabgroup.h"
#include "ui/timeshow.h"
#include "ui/toast.h"

class PowerHero;  // native/hero.h, whose changes would otherwise rebuild all screens

// A text that rises from a place of the screen and vanishes.
struct Drift {
  std::string text;
  Point place;  // of the middle of its lower edge
  Color color = {};
  float distance = 120;
};

// Makes what a screen consists of beside its widgets, which have a `create` of their own: layouts, notices,
// rewards and figures. Its header brings the widgets that most screens have.
//
//   pane_ = uiManager->CreatePane("liaotian", "chat");
//   uiManager->CreateMsg({say("发送成功")});
class UIManager {
 public:
  // Callbacks that the boot sets.
  std::function<int()> playerHero = [] { return 1001; };                // which one the player is
  std::function<void(const RewardView&)> showTip = [](const auto&) {};  // explains a piece, gem or mercenary

  // A layout of a directory, by default the one with the name of the directory. A window is a LiteFrame.
  template <class Root = Pane>
  std::shared_ptr<Root> CreatePane(const std::string& directory, const std::string& name = "") {
    return layouts->create<Root>(directory, name.empty() ? directory : name);
  }

  void CreateMsg(const Toast& toast) { showToast(toast); }
  void CreateAlert(const Toast& toast) { showAlert(toast); }
  void CreateMsgWithDrift(const Drift& drift);

  void AddListener(MenuItem& item, std::function<void(int tag)> tap);  // clicks, then calls it

  RewardView CreateRewardInfo(const data::Reward& reward);
  void CreateRewardMsg(const data::Reward& reward);  // tells the player of it

  // Figures to look at, whose skeletons are loaded if need be. Mercenaries look to the left.
  std::shared_ptr<EffectFigure> newStudioAnimation(const std::string& effect, Point place = {});
  std::shared_ptr<PowerHero> newStudioCharacter(const std::string& skeleton, Point place = {});
  void changeCharacterDisplay(Figure& character, int dressup);                 // nothing for 0
  std::shared_ptr<PowerHero> CreateGiantShow(int hero, int level);             // null for what is no hero
  std::shared_ptr<PowerHero> CreateBeastShow(int mercenary, float scale = 1);  // null for what is none
};

inline constexpr The<UIManager> uiManager;
