/*
 * Lays out the view of a rival before a raid and runs its countdown. RefreshTarget() swaps the
 * fortress, fills in the rival's numbers and sets the clock back to a full minute. A repeating
 * action calls tick() once a second, and both the start button and the end of the countdown go
 * through begin(). The screen only reports events; searching, paying and opening the raid are left
 * to its listener. Two flags can hold the countdown: searching_ while no raid may begin, and
 * timed_ once the clock has been stopped for good.
 */
#include "modules/lueduo/interface/targetscreen.h"

#include "config/color.h"
#include "modules/fuben/shared/deploybar.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lueduo/events.h"
#include "modules/lueduo/interface/raidclock.h"
#include "modules/lueduo/lueduo_m.h"
#include "modules/yaosai/shared/fortressview.h"
#include "proxy/uimanager.h"
#include "util/oneline.h"

namespace {

enum Order { kBackdrop = -2, kFortress };

constexpr int kScoutingSeconds = 60;
constexpr float kMargin = 8;
constexpr float kExitReach = 54;  // of the exit button, from the right edge
constexpr Size kButton{150, 64};
constexpr Color kNight{18, 24, 38, 255};

// By how many castle levels the player is ahead.
Color colorOfRival(int gap) {
  // A castle of level 5 against one of level 7 gives -2 and red, equal levels give yellow, one or
  // two levels ahead white, and three or more grey.
  if (gap <= -2) return config_color_red3;
  if (gap <= 0) return config_color_yellow4;
  return gap <= 2 ? COLOR_WHITE : config_color_grey1;
}

std::shared_ptr<TextButton> addButton(Node& parent, const char* name, float x) {
  const auto button =
      TextButton::create({.skin = name, .width = kButton.width, .height = kButton.height, .fontSize = 20});
  button->setName(name);
  button->setStandalone();
  button->setPosition(x, kMargin + kButton.height / 2);
  parent.addChild(button);
  return button;
}

}  // namespace

TargetScreen::TargetScreen(const RaidTarget& target) : Layer(display::size()), isRevenge_(target.isRevenge) {
  setName("target");
  addChild(ColorLayer::create(kNight, display::size()), kBackdrop);
  addChild(PriorityLayer::create(), kBackdrop);
  addPanels();
  addButtons();
  RefreshTarget(target);
  runAction(action::forever(action::sequence({action::wait(1), action::call([this] { tick(); })})));
}

void TargetScreen::addPanels() {
  const auto rival = uiManager->CreatePane("lueduo", "plunder_xinxi");
  rival->setName("rival");
  rival->setPosition(kMargin, display::height() - kMargin - rival->getContentSize().height);
  addChild(rival);

  // On a narrow screen the stocks give way to the rival.
  const auto stocks = uiManager->CreatePane("lueduo", "plunder_ziyuan");
  const Size size = stocks->getContentSize();
  stocks->setName("resource");
  stocks->setPosition(
      std::max((display::width() - size.width) / 2, rival->getContentSize().width + 2 * kMargin),
      display::height() - kMargin - size.height);
  addChild(stocks);

  const auto clock = std::make_shared<RaidClock>();
  clock->Hide_Star();
  // This needs the final place of the stocks, so they are positioned first.
  const float besideStocks = stocks->getBoundingBox().right() + kMargin / 2;
  // On a screen 1000 wide the clock must end left of 946 to stand here. Otherwise it keeps the
  // place its own constructor gave it.
  const bool fitsBeside = besideStocks + clock->getContentSize().width < display::width() - kExitReach;
  if (fitsBeside) clock->setPosition(besideStocks, stocks->getPosition().y);  // clear of a high tower
  addChild(clock);
  clock_ = clock;

  const auto deploy = std::make_shared<DeployBar>(TYPE_COYP_PLUNDER);
  addChild(deploy);
  deploy_ = deploy;
}

void TargetScreen::addButtons() {
  const float inset = kMargin + kButton.width / 2;
  const auto start = addButton(*this, "plunderBeginBtn", inset);
  start->AddListener([this] { begin(); });
  start_ = start;
  // For a revenge next_ stays empty, so it has to be checked before each use.
  if (!isRevenge_) {
    const auto next = addButton(*this, "plunderNextBtn", display::width() - inset);
    next->setString(say("下一个"));
    next->AddRes(static_cast<int>(plunderModel->GetPlunderInfo().cost()), SPEND_JEWEL);
    next->AddListener([this] { Dispatch(Event::EVENT_PLUNDER_GET_NEXT_TARGET); });
    next_ = next;
  }

  addChild(newRaidExit([this] {
    Dispatch(isRevenge_ ? Event::EVENT_REVENGE_TARGET_BACK : Event::EVENT_PLUNDER_EXIT_TO_MAIN);
  }));
}

void TargetScreen::RefreshTarget(const RaidTarget& target) {
  // Each rival gets a fortress view of his own, so the one before has to go first or both would
  // stand in the scene.
  if (fortress_) fortress_->removeFromParent();
  const auto fortress = FortressView::ofRival(target.rival.town_level(), target.defenceInfo);
  fortress->showGuard(target.beastInfo.mercenary_id(), target.beastInfo.star());
  addChild(fortress, kFortress);
  fortress_ = fortress;
  showRival(target);
  RefreshResource();
  // The member and the display are set together, so the next tick counts down from what the player
  // sees.
  clock_->SetTime(seconds_ = kScoutingSeconds);
}

void TargetScreen::showRival(const RaidTarget& target) {
  const pb::Rival& rival = target.rival;
  const auto name = get<Label>("mingcheng");
  name->setString(oneLine(rival.nick(), kShownNick) + "  Lv." + std::to_string(rival.level()));
  name->setColor(colorOfRival(manorModel->getCastleLevel() - rival.town_level()));
  // The order is that of the labels rival.shuzi01 to rival.shuzi05: three resources, then the
  // score for a win and for a loss.
  const std::int64_t numbers[] = {rival.silver(), rival.jewel(), rival.element(), target.winScore,
                                  target.loseScore};
  for (int line = 0; const std::int64_t number : numbers)
    get<Label>(zarn::format("rival.shuzi0%d", ++line))->setString(std::to_string(number));
}

void TargetScreen::RefreshResource() {
  // The order is that of the cells, which count from 0 here: tokens in ziyuanshu00, then silver,
  // jewel and element.
  const std::int64_t stocks[] = {plunderModel->GetPlunderTokenNum(), roleModel->GetResource(SPEND_SILVER),
                                 roleModel->GetResource(SPEND_JEWEL), roleModel->GetResource(SPEND_ELMENT)};
  for (int cell = 0; const std::int64_t stock : stocks)
    get<Label>(zarn::format("resource.ziyuanshu0%d", cell++))->setString(std::to_string(stock));
}

void TargetScreen::RefreshDeploy(const DeploySlot& slot) {
  deploy_->RefreshDeploy(slot);
  RefreshResource();
}

void TargetScreen::HideTarget() { fortress_->setVisible(false); }

void TargetScreen::setSearching(bool searching, bool isRivalKnown) {
  // An unknown rival counts like a running search, for the countdown as well as for the start
  // button. When a search ends without a reply, start stays off and the fortress hidden, but the
  // next button works again, so the player can ask once more.
  searching_ = searching || !isRivalKnown;
  start_->setEnabled(!searching_);
  if (next_) next_->setEnabled(!searching);
  // While a search runs the fortress is left alone, since HideTarget() may have hidden it; the end
  // of the search decides whether it shows.
  if (!searching) fortress_->setVisible(isRivalKnown);
}

void TargetScreen::stopClock() {
  // There is no way back from this: a later RefreshTarget() sets the seconds anew, but tick()
  // keeps returning early.
  timed_ = false;
  clock_->setVisible(false);
}

void TargetScreen::tick() {
  if (searching_ || !timed_) return;
  // The count falls before it is tested, so 0 is still shown for a second and the raid begins one
  // tick later, 61 ticks after a start at 60.
  if (--seconds_ < 0) {
    begin();
  } else {
    clock_->SetTime(seconds_);
  }
}

void TargetScreen::begin() {
  // The team is put in order before the event goes out, because its listener may close this
  // screen.
  deploy_->dismissWithdrawn();
  Dispatch(isRevenge_ ? Event::EVENT_PLUNDER_REVENGE_ENTER : Event::EVENT_PLUNDER_FIGHT_SHOW);
}
