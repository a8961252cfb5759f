// What the plunder controller does with the rival who was found, or on whom revenge is taken.
#include <algorithm>

#include "config/codes.h"
#include "config/events.h"
#include "config/rules.h"
#include "modules/lueduo/events.h"
#include "modules/lueduo/interface/raidbattle.h"
#include "modules/lueduo/interface/searchwindow.h"
#include "modules/lueduo/interface/targetscreen.h"
#include "modules/lueduo/lueduo_c.h"
#include "modules/lueduo/lueduo_m.h"
#include "modules/lueduo/lueduo_s.h"
#include "modules/yindao/yindao_m.h"
#include "modules/youjian/events.h"
#include "proxy/uimanager.h"

namespace {

// The target screen opens at this z in openTarget(), so a message or dialog can still lie on top
// of it.
constexpr int kTargetZ = 12;  // over the main screen, under all windows

std::string whyNoRevenge(int reason) {
  switch (reason) {
    case revenge_code::shielded:
      return say("玩家在保护期内不可以复仇");
    case revenge_code::beingRaided:
      return say("玩家处于掠夺中不可以复仇");
    case revenge_code::online:
    case revenge_code::atHome:
      return say("玩家在领地不可以复仇");
    case revenge_code::noTokens:
      return say("掠夺币不足");
    default:
      return say("暂时不能复仇");
  }
}

// That lesson explains the fortress and then waits for a tap on the begin button.
bool isLessonOfPlunder() {
  // No guide model or no current step counts as no lesson. One report with the prefix is enough
  // among those of the step.
  const data::GuideRow* step = guideModel ? guideModel->GetCurrentNode() : nullptr;
  const auto isOfPlunder = [](const std::string& report) { return report.starts_with("OP_GEVENT_PLUNDER_"); };
  return step && std::ranges::any_of(step->op_event, isOfPlunder);
}

}  // namespace

// Takes the rival who was found into the model before any screen reads it, then asks for the token
// count anew, since a search costs tokens.
void PlunderController::onMatch(const pb::plunder::onMatch& reply) {
  if (!asked_) return;  // he has left, or is raiding the old target
  plunderModel->InitTarget(reply);
  plunderService->reqGetPlunderToken();
  setSearching(false);
  // A further search keeps the open screen and only changes its rival. The listeners, the lesson's
  // clock and the guide report belong to the first opening, so they are skipped here.
  if (target_) return target_->RefreshTarget(plunderModel->GetTarget());
  openTarget();
  if (isLessonOfPlunder()) target_->stopClock();
  reportGuide(GEvent::GEVENT_OPEN_VIEW, {"OP_GEVENT_PLUNDER_MATCH_BTN"});
}

void PlunderController::onRevenge(const pb::plunder::onRevenge& reply) {
  // A reply that comes while a target is shown, or a raid loads or runs, is dropped before it can
  // replace the model's target under that screen.
  if (target_ || raid_ || raidLoads_) return;
  plunderModel->InitTarget(reply);
  // Codes above `allowed` are refusals. The player gets a message and the mail window stays,
  // because it is hidden only further down.
  if (reply.reason() > revenge_code::allowed)
    return uiManager->CreateMsg({whyNoRevenge(reply.reason()), MSG_WARM});
  notify(Event::EVENT_MAIL_HIDE);
  plunderService->reqGetPlunderToken();
  openTarget();
  reportGuide(GEvent::GEVENT_ENTER_REVENGE);
  reportGuide(GEvent::GEVENT_OPEN_VIEW, {"OP_GEVENT_MAIL_REVENGE_BTN"});
}

// Shared by a found rival and a revenge. InitTarget() has to run first, because the screen is
// built from the model's target.
void PlunderController::openTarget() {
  notify(Event::EVENT_PLUNDER_HIDE);
  notify(Event::EVENT_GLOBAL_MAIN_MENU_HIDE, {.manor = true});
  loadResources();
  target_ = openWindow<TargetScreen>(kTargetZ, plunderModel->GetTarget());
  target_->AddListener(this, Event::EVENT_PLUNDER_FIGHT_SHOW, [this] { startRaid(); });
  target_->AddListener(this, Event::EVENT_PLUNDER_REVENGE_ENTER, [this] { startRaid(); });
  target_->AddListener(this, Event::EVENT_PLUNDER_EXIT_TO_MAIN, [this] { leave(); });
  // leave() brings the main menu back first, then the mail window is shown again, where the
  // revenge was chosen.
  target_->AddListener(this, Event::EVENT_REVENGE_TARGET_BACK, [this] {
    leave();
    notify(Event::EVENT_MAIL_SHOW);
  });
  // The screen stays open while the next rival is sought. The searching state set here is ended by
  // onMatch(), which then finds target_ set and refreshes it. A player who can't pay gets the
  // warning and keeps the present rival.
  target_->AddListener(this, Event::EVENT_PLUNDER_GET_NEXT_TARGET, [this] {
    if (!canPaySearchOrWarn()) return;
    setSearching(true);
    playMatching();
  });
}

// Either window may be missing. target_ isn't reset here, yet onMatch() and onRevenge() take a set
// target_ for an open screen, so the handle has to turn empty when its window goes.
void PlunderController::closeTarget() {
  if (matching_) matching_->removeFromParent();
  if (target_) target_->removeFromParent();
}

void PlunderController::leave() {
  plunderService->leaveMatch();
  closeTarget();
  notify(Event::EVENT_PLUNDER_HIDE);
  notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
  reportGuide(GEvent::GEVENT_CLOSE, {"OP_GEVENT_PLUNDER_BACK"});
}
