/*
 * Builds the choice a player gets on defeat from the values in its opening, then hands the outcome
 * back through two callbacks. Reviving checks the diamonds first, closes the window and runs its
 * callback; leaving closes it and runs the other. The power guide is a second window that this one
 * opens and holds weakly, so closing has to take it away separately.
 */
#include "modules/zhandou/interface/deathwindow.h"

#include "config/battle.h"
#include "config/events.h"
#include "config/rules.h"
#include "formula/price.h"
#include "modules/juese/juese_m.h"
#include "modules/shangdian/shared/checkcost.h"
#include "modules/zhandou/shared/powerguide.h"
#include "proxy/guide.h"
#include "ui/windowparts.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

namespace {

constexpr int kGuideKeys = 1000;

// The slots for these numbers of cards, the special ones first.
const std::vector<int>& slotsFor(int cards) {
  // The index is the number of cards. Two cards use slots 3 and 2 in that order, so a single
  // special one lies in slot 3. Above five the empty list is used.
  static const std::vector<int> slots[] = {{}, {3}, {3, 2}, {2, 3, 4}, {1, 2, 3, 4}, {1, 2, 3, 4, 5}};
  return slots[cards < std::ssize(slots) ? cards : 0];
}

}  // namespace

DeathWindow::DeathWindow(Opening opening)
    : BaseWindow("zhandou", "fight_death"), opening_(std::move(opening)) {
  showCards();
  const std::string diamond = IconManager::GetMainResourceIcon(SPEND_GOLD);
  get<ResourceCount>("shuliang.ziyuan01")->ChangeIcon(diamond);
  get<ResourceCount>("shuliang.ziyuan01")->setString(formula::relive_fee);
  setDisplayFrame(*get<Sprite>("ziyuan.m_commonSprite1"), diamond);
  showDiamonds();
  get<Label>("fuhuo")->setString(say("复活次数") + zarn::format("%d/%d", opening_.relive_time, kRelives));

  get<TextButton>("fhanniu")->setEnabled(opening_.relive_time > 0);
  restUnderTaps(*get<TextButton>("fhanniu"),
                Rect{0, 0, display::width(), display::height()});  // of the fight
  get<TextButton>("fhanniu")->AddListener([this] { relive(); });
  get<TextButton>("zhanli")->AddListener([this] { showGuide(); });
  get<TextButton>("tuichu")->AddListener([this] {
    close();
    if (opening_.exitCallback) opening_.exitCallback();
  });
}

void DeathWindow::showCards() {
  const auto card = [this](int slot) { return get<Node>("card0" + std::to_string(slot)); };
  for (const int slot : slotsFor(5)) card(slot)->setVisible(false);
  const auto& slots = slotsFor(opening_.normal + opening_.special);
  // Measured before the loop moves any card. Even rows shift right by half of it to stay centred:
  // slots 2 and 3 move to 2.5 and 3.5, around the middle slot 3.
  const float pitch = card(2)->getPosition().x - card(1)->getPosition().x;
  int special = opening_.special;
  for (const int slot : slots) {
    card(slot)->setVisible(true);
    if (slots.size() % 2 == 0) card(slot)->setPosition(card(slot)->getPosition() + Point{pitch / 2, 0});
    if (special-- <= 0) continue;
    card(slot)->get<Button>("button1")->SetPicture("ui_card_back01.png");
  }
  get<Node>("kong")->setVisible(opening_.normal + opening_.special == 0);
}

void DeathWindow::showDiamonds() {
  get<Label>("ziyuan.shuzi")->setString(std::to_string(roleModel->GetResource(SPEND_GOLD)));
}

void DeathWindow::close() {
  if (guide_) guide_->removeFromParent();
  removeFromParent();
}

void DeathWindow::relive() {
  // A relive that may be paid already skips the check, as the diamonds may be gone by now.
  if (!opening_.mayBePaid && !checkcost::canPayOrWarn(SPEND_GOLD, formula::relive_fee)) return;
  close();
  if (opening_.reliveCallback) opening_.reliveCallback();
}

void DeathWindow::showGuide() {
  // Chapter 3 gives key 1003; a key that the guide doesn't know opens nothing.
  const int key = kGuideKeys + opening_.worldmap;
  if (!PowerGuide::knows(key)) return;
  guide_ = openWindow<PowerGuide>(ORDER_OBJECT_UI + 1, key);
  guide_->AddListenerCLose([] { reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_COPY_ZHANLI_BACK"}); });
  reportGuide(GEvent::GEVENT_OPEN_VIEW, {"OP_GEVENT_COPY_ZHANLI_BTN"});
}

std::shared_ptr<Node> DeathWindow::GetGuideExitBtn() const {
  return guide_ ? guide_->GetCloseBtn() : nullptr;
}
