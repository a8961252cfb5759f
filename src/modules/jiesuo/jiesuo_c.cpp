/*
 * Records the groups that open, switches their functions on and announces those that have icons. A
 * group from the server goes through open(), which queues it in held_ and switches its functions
 * on without waiting for the player. showHeld() moves one entry from held_ to shown_ and opens its
 * window; onDismissed() clears shown_ and sends the timing events that lead back to showHeld().
 * Groups that were open at login pass through switchOnEarlierGroups() instead, without an
 * announcement.
 */
#include "modules/jiesuo/jiesuo_c.h"

#include <algorithm>

#include "config/events.h"
#include "data/unlock.h"
#include "modules/jiesuo/events.h"
#include "modules/jiesuo/interface/jiesuopane.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "proxy/sceneproxy.h"

static void enableSkills() {
  roleModel->InitSkillEnable([](int function) { return funcModel->GetFuncSwitch(function); });
}

FuncController::FuncController() : BaseController("funcController") {
  on(Event::EVENT_FUNC_INIT, [](const auto& groups) { funcModel->SetFuncLists(groups); });
  on(Event::EVENT_ACOUNT_JUDEGE_ISFIRST, enableSkills);
  on(Event::EVENT_TO_OPEN_MODULE, [this] { switchOnEarlierGroups(); });
  on(Event::EVENT_FUNC_ON_OPEN, [this](const FuncGroup& group) { open(group.func); });
  on(Event::EVENT_FUNC_HIDE, [](const FuncGroup& group) { notify(Event::EVENT_FUNC_UNLOCK_ANI, group); });
  on(Event::EVENT_FUNC_CHECK_TIMING, [this](const FuncTiming& timing) { showHeld(timing.name); });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] {
    held_.clear();
    shown_.reset();
    if (window_) window_->removeFromParent();
  });
}

void FuncController::open(int group) {
  funcModel->InsertFunc(group);
  const auto* row = data::function_open().find(group);
  if (row && !row->icon.empty()) {
    notify(Event::EVENT_FUNC_SHOW, {group});
    // Inside the territory even a group with a timing gets an empty place, so the call below may
    // show it at once.
    const bool waitsForPlace = !row->timing.empty() && !manorModel->GetIsInManor();
    held_.push_back({group, waitsForPlace ? row->timing.front() : ""});
    showHeld("");
  } else {
    notify(Event::EVENT_FUNC_UNLOCK_ANI, {group});
  }
  switchOn(group, true);
}

void FuncController::switchOn(int group, bool cant) {
  for (const int function : funcModel->GetFuncs(group)) {
    funcModel->SetFuncSwitch(function);
    // Functions outside this range are switched on as well, but no event is sent for them.
    if (function >= kFirstFunction && function <= kLastFunction)
      notify(Event::EVENT_FUNC_OPEN(function), {function, cant});
  }
  enableSkills();
}

void FuncController::switchOnEarlierGroups() {
  if (!funcModel->GetIsFirstTime()) return;
  // Loops over a copy, so that an event handler that adds a group cannot invalidate the iteration.
  for (const int group : std::vector(funcModel->GetFuncLists())) switchOn(group, false);
  funcModel->SetIsFirstTime(false);
  notify(Event::EVENT_ROLE_NTF_INFO);
  showHeld("");  // what came while the scene was loading
}

void FuncController::showHeld(const std::string& place) {
  if (window_ || sceneProxy->GetIsChangingScene()) return;
  // An entry in shown_ without a window lost it before the tap. It returns to the front of the
  // queue with its old place, so it may have to wait for that place again.
  if (shown_) held_.insert(held_.begin(), *std::exchange(shown_, std::nullopt));
  const auto next = std::ranges::find_if(
      held_, [&](const Held& held) { return held.place.empty() || held.place == place; });
  if (next == held_.end()) return;
  shown_ = *next;
  held_.erase(next);
  const int group = shown_->group;
  window_ = showAnnouncement(
      *data::function_open().find(group), [this, group] { onDismissed(group); }, wall_);
}

void FuncController::onDismissed(int group) {
  // Cleared first, or the next showHeld() would take this group for an interrupted one and
  // announce it again.
  shown_.reset();
  notify(Event::EVENT_FUNC_HIDE, {group});
  if (manorModel->GetIsInManor()) notify(Event::EVENT_FUNC_CHECK_TIMING, {"territory"});
  notify(Event::EVENT_FUNC_CHECK_TIMING, {"worldmap"});
}
