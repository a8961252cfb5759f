/*
 * Slides the menu's row and column out and in, and greys the buttons of locked functions. A tap on
 * the toggle flips open_, starts three actions of equal length and tells the chat model and the
 * owner at once, not on arrival. Until the row has arrived, sliding_ holds off further taps and
 * keeps some buttons disabled.
 */
#include "modules/zhujiemian/interface/featuremenu.h"

#include "config/functions.h"
#include "config/sounds.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/liaotian/liaotian_m.h"
#include "ui/button.h"
#include "util/sound.h"

static constexpr double kSlideSeconds = 0.5;
static constexpr float kRowWay = 500, kColumnWay = 200, kToggleTurn = -90;

static constexpr struct {
  const char* name;
  int function;  // that opens it; 0 for one that is always open
  // Such a button takes no taps while the menu moves.
  bool restsInSlide;
} kButtons[] = {{"iconDefenseBtn", kFortressFunction, true},
                {"iconRoleBtn", 0, true},
                {"iconBagBtn", 0, true},
                {"iconGiantBtn", kGiantFunction, false},
                {"iconArenaBtn", kArenaFunction, false},
                {"iconShopBtn", kShopFunction, false},
                {"iconSystembtn", 0, true}};

FeatureMenu::FeatureMenu(std::function<void(bool open)> onSlide)
    : BaseCustomPane("zhujiemian", "main_menu"), onSlide_(std::move(onSlide)) {
  // The model has to match the menu before the first slide too.
  chatModel->menu_visible = open_;
  get<Button>("iconMoreBtn")->AddListener([this] { slide(); });
}

void FeatureMenu::refresh() {
  for (const auto& row : kButtons) {
    const bool locked = row.function != 0 && !funcModel->GetFuncSwitch(row.function);
    const auto button = get<Button>(row.name);
    button->setGray(locked);
    // Grey tells only of the lock: a button that rests during a slide keeps its colour but cannot
    // be tapped.
    button->setEnabled(!locked && !(sliding_ && row.restsInSlide));
  }
}

void FeatureMenu::showInvitations(int count) {
  get<Node>("rightBtnMenu.iconFriendBtn.iconFriendtip")->setVisible(count > 0);
  get<Label>("rightBtnMenu.iconFriendBtn.iconFriendtip.iconFriendNum")->setString(std::to_string(count));
}

void FeatureMenu::slide() {
  using namespace action;
  sound->playEffect(SOUND_EXPAND_MENU);
  // The moves are relative, so a second slide begun half way would leave the menu out of place.
  // The sound is played all the same.
  if (sliding_) return;
  sliding_ = true;
  open_ = !open_;
  refresh();

  // Opening gives -1: the row moves by -500 in x and the column by +200 in y. Closing gives 1 and
  // reverses both.
  const float out = open_ ? -1 : 1;
  // Only the row carries this step; it stands for all three actions because they take the same
  // time.
  const auto arrive = call([this] {
    sliding_ = false;
    refresh();
  });
  get<Node>("downBtnMenu")->runAction(sequence({moveBy(kSlideSeconds, {out * kRowWay, 0}), arrive}));
  get<Node>("rightBtnMenu")->runAction(moveBy(kSlideSeconds, {0, -out * kColumnWay}));
  get<Node>("iconMoreBtn")->runAction(rotateTo(kSlideSeconds, open_ ? 0 : kToggleTurn));
  chatModel->menu_visible = open_;
  onSlide_(open_);
}
