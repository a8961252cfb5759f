/*
 * Assembles the main screen from its panes and brings it up to date from the models. The
 * constructor makes the containers first, because `place` puts each pane into one of them, and
 * refreshes last, when the parts can be found by name. Gated buttons get their visibility from
 * applySwitch, whether after a full refresh, a newly opened function or the end of an unlock
 * animation. Hiding works on whole containers, so the parts inside keep their own visibility.
 */
#include "modules/zhujiemian/interface/zhujiemianpane.h"

#include <algorithm>

#include "config/functions.h"
#include "config/screen.h"
#include "modules/chongzhi/chongzhi_m.h"
#include "modules/hongdian/hongdian_m.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/juese/juese_m.h"
#include "modules/lueduo/lueduo_m.h"
#include "modules/zhujiemian/interface/featuremenu.h"
#include "modules/zhujiemian/interface/heroplate.h"
#include "modules/zhujiemian/interface/resourcebar.h"
#include "proxy/animationproxy.h"
#include "proxy/uimanager.h"
#include "ui/adaptcontainer.h"
#include "util/timetext.h"

namespace {

// With 2 seconds left the screen already says that there is no protection.
constexpr int kLeastProtectionShown = 3;  // seconds
constexpr float kPlateRight = 230;        // where the hero's plate ends on the screen
constexpr float kTouchMargin = 0.4F;      // on each side of a small button, as a share of its size
constexpr int kAboveEverything = 10000000;

// The buttons that are hidden until their function opens.
constexpr struct Gate {
  int function;
  const char* button;
  // refreshFuncOpen can leave such a button to playBuildingUnlockAni.
  bool animated = false;  // an animation reveals it
} kGates[] = {{kCopyFunction, "iconTranscriptBtn", true},
              {kMailFunction, "iconMailBtn", true},
              {kPlunderFunction, "iconPlunderBtn"},
              {kRankingFunction, "iconRankbtn"},
              {kTaskFunction, "iconTaskbtn"}};

// Null for a function without such a button, for example essence or those of the menu, so callers
// must check.
const Gate* gateOf(int function) {
  const auto* gate = std::ranges::find(kGates, function, &Gate::function);
  return gate == std::end(kGates) ? nullptr : gate;
}

void enlargeTouchArea(Node& button) {
  const Size size = button.getContentSize();
  // A button of 50 by 50 gets margins of 20 and grows to 90 by 90. Its pictures move by 20 both
  // ways, which keeps them in the middle of the larger area.
  const Point margin{size.width * kTouchMargin, size.height * kTouchMargin};
  for (const auto& picture : button.getChildren()) picture->setPosition(picture->getPosition() + margin);
  button.setContentSize({size.width + 2 * margin.x, size.height + 2 * margin.y});
}

}  // namespace

MainScreen::MainScreen() {
  setName("zhujiemian");
  // Must follow the order of Adapter without gaps: container() takes the distance from
  // ADAPTER_TOPLEFT as the index.
  for (int corner = ADAPTER_TOPLEFT; corner <= ADAPTER_DOWNRIGHT; ++corner) {
    const auto container = AdaptContainer::create(static_cast<Adapter>(corner), {0, 0}, false);
    addChild(container);
    containers_.emplace_back(container);
  }
  const auto plate = std::make_shared<HeroPlate>();
  const auto resources = std::make_shared<ResourceBar>();
  // The menu does not know the screen; it reports a slide through this callback, and the screen
  // passes it on to its listeners.
  const auto menu =
      std::make_shared<FeatureMenu>([this](bool open) { Dispatch(EVENT_MENU_OPEN_CLICK, open); });
  menu_ = menu;
  plate_ = plate;
  resources_ = resources;
  place(ADAPTER_TOPLEFT, plate, MAINGAME_VIEW_FLOATING::left_head);
  const auto middle = uiManager->CreatePane("zhujiemian", "main_ziyuan_2");
  place(ADAPTER_TOPMID, middle, MAINGAME_VIEW_FLOATING::mid_protected);
  place(ADAPTER_TOPRIGHT, resources, MAINGAME_VIEW_FLOATING::right_res);
  place(ADAPTER_DOWNLEFT, uiManager->CreatePane("zhujiemian", "main_entries"));
  place(ADAPTER_DOWNRIGHT, menu);
  // Only now does the middle pane have its place on the screen, from which the overlap is
  // measured.
  fitNarrowScreen(*middle);

  for (const char* plus : {"main_role.zengjia", "baohuqi.zengjia", "main_ziyuan.zengjia"})
    enlargeTouchArea(*get<Node>(plus));
  refreshView();
  RefreshRedPoint();
}

void MainScreen::place(Adapter corner, const std::shared_ptr<Node>& pane, Point offset) {
  const Point anchor = anchorPoint(corner);
  const Size size = pane->getContentSize();
  // Moves the pane back by its own size times the anchor. With an anchor of 1 and 1, a pane of 200
  // by 100 and no offset lands at -200, -100, so its far corner meets the container's origin.
  pane->setPosition(offset - Point{size.width * anchor.x, size.height * anchor.y});
  container(corner).addChild(pane);
}

// The menu shrinks, and the middle of the top edge makes way for the hero's plate.
void MainScreen::fitNarrowScreen(Node& middle) {
  // Only shrinks: a factor of 0.8 is used as it is, while 1.2 becomes 1.
  container(ADAPTER_DOWNRIGHT).setScale(std::min(1.0F, display::fix_x_scale()));
  // A pane that begins at 200 overlaps by 30 and moves 30 to the right; from 230 on it stays.
  const float overlap = kPlateRight - middle.getScreenBox().x;
  if (overlap > 0) middle.setPosition(middle.getPosition() + Point{overlap, 0});
}

void MainScreen::refreshView() {
  const auto& hero = roleModel->GetCurrentRole();
  plate_->refresh();
  // While the corner is hidden the bar keeps its old amounts, so the whole change rolls in one go
  // at the first refresh after it is back.
  if (container(ADAPTER_TOPRIGHT).isVisible()) resources_->Update();  // so that the player sees it roll
  get<Label>("gongren.xingdongli")->setString(zarn::format("%d/%d", hero.cur_activity, hero.max_activity));
  refreshProtected();
  RefreshPlunderCD();
  // A full refresh does not wait for animations: it shows the button of any open function.
  for (const Gate& gate : kGates) applySwitch(gate.function);
  // Essence has no gate, so this call also reaches the menu and renews its locks.
  applySwitch(kEssenceFunction);
}

void MainScreen::refreshProtected() {
  const int seconds = roleModel->GetCurrentRole().protected_.remain;
  const auto time = get<TimeShow>("baohuqi.tianshu");
  time->setVisible(seconds >= kLeastProtectionShown);
  get<Node>("baohuqi.wu")->setVisible(!time->isVisible());
  if (time->isVisible()) time->SetNum(seconds);
}

void MainScreen::RefreshPlunderCD() {
  const int seconds = plunderModel->GetPlunderCD();
  get<Node>("iconPlunderBtnlayer")->setVisible(seconds > 0);
  get<Node>("iconPlunderBtnlayer.m_commonSprite0")->setVisible(false);
  const auto time = get<Label>("iconPlunderBtnlayer.labelatlas1");
  time->setString(TimeToStr3(seconds));
  // The width changes with the text, so this must follow setString. In a parent 100 wide, a text
  // 40 wide is put at 30.
  time->setPosition((time->getParent()->getContentSize().width - time->getBoundingBox().width) / 2,
                    time->getPosition().y);
}

void MainScreen::RefreshRedPoint() {
  get<Node>("iconTaskTip")->setVisible(redpointModel->IsReddenByName("task"));
  get<Node>("iconMailTip")->setVisible(redpointModel->IsReddenByName("mail"));
}

// The row is refreshed as the last step of its plate.
void MainScreen::RefreshModuleBtn() { plate_->refresh(); }

ModuleRow& MainScreen::modules() { return plate_->modules(); }

void MainScreen::RefleshFriendTip(int invitations) { menu_->showInvitations(invitations); }

void MainScreen::refreshFuncOpen(int function, bool cant) {
  const Gate* gate = gateOf(function);
  // Only an animated button waits, and only with `cant`: mail is left to the animation, while
  // tasks appear at once.
  if (!cant || !gate || !gate->animated) applySwitch(function);
}

void MainScreen::applySwitch(int function) {
  // Ranking needs more than its switch: it stays hidden as long as rechargeModel reports a review.
  const bool open =
      funcModel->GetFuncSwitch(function) && !(function == kRankingFunction && rechargeModel->IsReview());
  // A gated function changes its own button and nothing else. The rest concerns the resource bar
  // or the menu, which reads its locks from the model itself.
  if (const Gate* gate = gateOf(function)) return get<Node>(gate->button)->setVisible(open);
  if (function == kEssenceFunction) resources_->showEssence(open);
  menu_->refresh();
}

void MainScreen::playBuildingUnlockAni(int group) {
  for (const int function : funcModel->GetFuncs(group)) {
    const Gate* gate = gateOf(function);
    // The group's other functions are passed over; they get their state from refreshFuncOpen or a
    // full refresh.
    if (!gate || !gate->animated) continue;
    const Point place = get<Node>(gate->button)->getScreenBox().center() + Point{0, 10};
    // The animation plays in the parent and may outlast this screen, so its end must not reach a
    // screen that is gone. The switch is read then, not now.
    const auto reveal = whileAlive(this, [this, function] { applySwitch(function); });
    AnimationProxy::PlayOnce(*getParent(), "copy_locking", place, kAboveEverything, reveal)
        ->setName("unlock");
  }
}

void MainScreen::SetAllVisible(bool visible) {
  for (const auto& container : containers_) container->setVisible(visible);
}

void MainScreen::hideHandler(const MainMenuHide& how) {
  // Everything goes first and the resources may come back, so the result does not depend on what
  // was visible before.
  SetAllVisible(false);
  container(ADAPTER_TOPRIGHT).setVisible(how.resource);
}
