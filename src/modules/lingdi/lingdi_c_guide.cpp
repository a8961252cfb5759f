// What the tutorial asks about the territory, and what it is told.
#include "modules/lingdi/lingdi_c.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lingdi/upgradeflows.h"

using namespace GEvent;

// Registers where the tutorial finds the nodes it asks for. The callbacks look at scene_ and
// window_ when they are asked, because neither is set yet while the constructor runs this.
void ManorController::answerProbes() {
  constexpr std::pair<ProbeEvent, Manor> buildings[] = {
      {GEVENT_MANOR_TOWN, Manor::Castle},          {GEVENT_MANOR_SILVER, Manor::GoldMiner},
      {GEVENT_MANOR_JEWEL, Manor::JewelMiner},     {GEVENT_MANOR_TRAIN, Manor::Skill},
      {GEVENT_MANOR_STRENGTHE, Manor::Strengthen}, {GEVENT_MANOR_HEROALTAR, Manor::HeroAltar}};
  // `which` is a copy, as the callbacks outlive the table, a local of this method.
  for (const auto& [probe, building] : buildings)
    onProbe(probe, [this, which = building] { return locate(which); });

  // The probes below copy this helper with [=]; a reference to it would dangle once the method
  // returns. Without a map or a building it yields null.
  const auto popupButton = [this](std::optional<Manor> building, ManorAction action) -> Weak<Node> {
    return scene_ && building ? scene_->popupButton(*building, action) : nullptr;
  };
  onProbe(GEVENT_MANOR_TRAIN_BTN, [=] { return popupButton(Manor::Skill, ManorAction::visit); });
  onProbe(GEVENT_MANOR_STRENGTHE_STRONG_BTN,
          [=] { return popupButton(Manor::Strengthen, ManorAction::strengthen); });
  onProbe(GEVENT_MANOR_ADV_BTN, [=] { return popupButton(Manor::Strengthen, ManorAction::advance); });
  onProbe(GEVENT_MANOR_UPGRADE_BTN, [=](const GuideProbe& probe) {
    return popupButton(manorOfKey(probe.param), ManorAction::upgrade);
  });
  onProbe(GEVENT_MANOR_UPGRADE_COMPLETE, [=](const GuideProbe& probe) {
    return popupButton(manorOfKey(probe.param), ManorAction::finishNow);
  });

  // Testing window_ is essential: current_ keeps its building after the window has closed.
  const auto isOpen = [this](const GuideProbe& probe) {
    return window_ && manorOfKey(probe.param) == current_;
  };
  onProbe(GEVENT_TOWN_UPGRADE_BTN, [this, isOpen](const GuideProbe& probe) -> Weak<Node> {
    return isOpen(probe) ? window_->upgradeBtn() : nullptr;
  });
  onProbe(GEVENT_MANOR_UPGRADE_BACK, [this, isOpen](const GuideProbe& probe) -> Weak<Node> {
    return isOpen(probe) ? window_->GetCloseBtn() : nullptr;
  });
  onProbe(GEVENT_MANOR_TOWN_PROCESS,
          [this] { return scene_ ? scene_->site(Manor::Castle)->progress() : Weak<Node>(); });
  onProbe(GEVENT_MANOR_UPGRADE_COMPLETE_SURE, [](const GuideProbe& probe) {
    // An empty parameter accepts whatever building the question is about; otherwise the two must
    // agree.
    const bool isAsked = probe.param.empty() || manorOfKey(probe.param) == upgradeFlows->asked();
    return isAsked ? upgradeFlows->confirmButton() : nullptr;
  });
}

// A building is placed by its feet, within the layer that pans. Until the server has confirmed its upgrade, a
// tap would offer that again.
std::optional<GuideComponentInfo> ManorController::locate(Manor building) const {
  // True while the remaining time is above 0 but not above 1. With 5 seconds left both calls say
  // true and the building can be located; with 1 left only the first does, and the answer is
  // empty.
  const bool isUnconfirmed =
      manorModel->GetIsUpgrading(building) && !manorModel->getManorIsUpgrading(building);
  if (!scene_ || isUnconfirmed) return {};
  auto info = get_guide_component_info(scene_->site(building)->figure());
  if (!info) return {};
  info->container = scene_->GetManorLayer();
  info->inEyes = scene_->GetManorVisible(building);
  return info;
}

void ManorController::reportPopup(Manor building) {
  // Sent for every building, while the click below is reported for the listed five only.
  notify(GEVENT_ENTER_MANOR_SMALL_PANE);
  for (const Manor guided :
       {Manor::Skill, Manor::GoldMiner, Manor::JewelMiner, Manor::Strengthen, Manor::Castle})
    if (building == guided) reportGuide(GEVENT_CLICK, {guideStep("BULIDING", building)});
}

void ManorController::reportOpened(Manor building) {
  // For the castle and the mines, the open window completes the step of tapping the building; for
  // Skill and Strengthen, that of the button. Other buildings report nothing.
  const bool byTap = building == Manor::Castle || isMine(building);
  if (!byTap && building != Manor::Skill && building != Manor::Strengthen) return;
  reportGuide(GEVENT_ENTER_MANOR_UPGRADE_PANE);
  reportGuide(GEVENT_OPEN_VIEW, {guideStep(byTap ? "BULIDING" : "UPGRADE_BTN", building)});
}

// Every mine reports under the gold mine's name, the holy-stone mine under its own as well.
void ManorController::reportClosed(Manor building) {
  if (isMine(building)) reportGuide(GEVENT_OPEN_VIEW, {guideStep("UPGRADE_BACK", Manor::GoldMiner)});
  // The gold mine is left out, or it would report the same step twice. So the holy-stone mine
  // reports two steps, the other mines and the castle one each.
  if (building == Manor::Castle || building == Manor::JewelMiner)
    reportGuide(GEVENT_OPEN_VIEW, {guideStep("UPGRADE_BACK", building)});
}
