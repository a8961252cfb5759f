/*
 * Builds the visit screen from a single server reply: the rival's fortress, with the owner's
 * panel, an exit button and sometimes a guard button laid over it. The constructor does all the
 * building and the screen keeps only the view. The exit button merely dispatches an event, so the
 * screen stays until a listener removes it.
 */
#include "modules/qitajuese/interface/qitajuesepane.h"

#include "data/mercenary.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/qitajuese/events.h"
#include "modules/yaosai/shared/fortressview.h"
#include "modules/yaosai/yaosai_m.h"
#include "proxy/uimanager.h"

namespace {

constexpr float kMargin = 10, kExitSide = 52, kGuardHead = 74;

}  // namespace

FortressVisitScreen::FortressVisitScreen(const pb::view::onFindPlunderInfo& target)
    : Layer(display::size()),
      view_(FortressView::ofRival(target.rival().town_level(), target.defenceinfo())) {
  setName("visit");
  addChild(PriorityLayer::create(), -1);
  addChild(view_);
  addOwner(target.rival(), target.score());
  addExit();
  // An id that the mercenary table lacks gets neither the figure in the fortress nor the button
  // that leads to it.
  if (data::mercenary_all_base().find(target.mercenary().mercenary_id())) addGuard(target.mercenary());
}

void FortressVisitScreen::addOwner(const pb::Rival& rival, int score) {
  const auto panel = uiManager->CreatePane("yaosai", "fort_xinxi_r");
  panel->get<Label>("shadowlabel1")->setString(say("Lv.%d %s", rival.level(), rival.nick()));
  panel->get<Label>("labelatlas1")->setString(std::to_string(score));
  // The panel is placed by its lower corner, so its own height is taken off to leave the margin
  // above it.
  panel->setPosition(kMargin, display::height() - kMargin - panel->getContentSize().height);
  addChild(panel);
}

void FortressVisitScreen::addExit() {
  const auto exit = Button::create({.width = kExitSide, .height = kExitSide, .skin = "defenceExitBtn"});
  exit->setName("fanhui");
  exit->setStandalone();
  // A button is placed by its middle: 10 of margin and half of 52 put it 36 from the right and
  // upper edges.
  exit->setPosition(display::width() - kMargin - kExitSide / 2, display::height() - kMargin - kExitSide / 2);
  exit->AddListener([this] { Dispatch(Event::EVENT_VIEWER_EXIT_TO_MAIN); });
  addChild(exit);
}

void FortressVisitScreen::addGuard(const pb::Mercenary& guard) {
  view_->showGuard(guard.mercenary_id(), guard.star());
  const auto pane = uiManager->CreatePane("qitajuese", "guard_button");
  showIcon(*pane->get<Sprite>("head"), DefenceModel::GetCircleCardIcon(guard.mercenary_id()), kGuardHead);
  pane->get<Button>("shouwei")->AddListener([this] { view_->slideTo(view_->guardScreen()); });
  pane->setPosition(kMargin, kMargin);
  addChild(pane);
}
