/*
 * Opens and closes two windows by event: the giant's, and the one that explains a grade. Both are
 * held weakly, so the handlers first test whether the window still stands. A grade is explained
 * from two sides: the giant window asks for the one its stage needs, and appraisal buttons on
 * other screens for the current and the next one. Both ways go through openConditions() and
 * through measured(), which adds the player's progress.
 */
#include "modules/juexing/juexing_c.h"

#include "config/events.h"
#include "config/zorder.h"
#include "modules/juese/juese_m.h"
#include "modules/juexing/interface/conditions.h"
#include "modules/juexing/interface/giantwindow.h"
#include "modules/juexing/juexing_m.h"
#include "modules/juexing/juexing_s.h"
#include "modules/liaotian/events.h"
#include "modules/yongbing/yongbing_m.h"
#include "proxy/animationproxy.h"
#include "proxy/resourceproxy.h"
#include "ui/button.h"
#include "util/iconmanager.h"
#include "util/windoworder.h"

namespace {

// An appraisal with the player's progress in it.
Vo_Pingjia_Class measured(Vo_Pingjia_Class grade) {
  // Indexed by item from APPRAISAL_ADVANCE on, so the order has to follow the items that precede
  // APPRAISAL_MERCENARY.
  static constexpr int (RoleModel::*kCounts[])(int)
      const = {&RoleModel::GetNumOfEquipQuality, &RoleModel::GetNumOfEquipLevel, &RoleModel::GetNumOfEquipGem,
               &RoleModel::GetNumOfEquipStone};
  const int item = formula::giant_parse_item(grade.id);
  if (item >= APPRAISAL_MERCENARY) {
    grade.power = mercenaryModel->GetMaxPower().power;
  } else {
    grade.count = ((*roleModel).*kCounts[item - APPRAISAL_ADVANCE])(grade.row->condition.value);
  }
  return grade;
}

void flash(Node& button) {
  const Size size = button.getContentSize();
  AnimationProxy::PlayOnce(button, "effect_giant_pj_upgrade", {size.width / 2, size.height / 2}, 1);
}

}  // namespace

GiantController::GiantController() : GuidedController("giantController2013-02-19") {
  on(Event::EVENT_GIANT_HIDE, [this] {
    if (window_) window_->CloseFrame();
  });
  on(Event::EVENT_GIANT_SHOW, [this] { open(); });
  on(Event::EVENT_GIANT_UPDATE, [this] {
    if (window_) window_->playUpgradeEffect();
  });
  on(Event::EVENT_GIANT_SHOW_CONDITION,
     [this](const AppraisalButton& button) { makeAppraisalButton(button); });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] {
    if (conditions_) conditions_->CloseFrame();
    if (window_) window_->CloseFrame();
  });

  // Each probe looks at its window when it is asked, and answers null while that is closed.
  onProbe(GEvent::GEVENT_GAINT_BACK, [this] { return window_ ? window_->GetCloseBtn() : nullptr; });
  onProbe(GEvent::GEVENT_GIANT_CONDITION_BACK,
          [this] { return conditions_ ? conditions_->GetCloseBtn() : nullptr; });
  onProbe(GEvent::GEVENT_GIANT_CONDITION_UP,
          [this] { return conditions_ ? conditions_->getUpPane() : nullptr; });
  onProbe(GEvent::GEVENT_GIANT_CONDITION_DOWN,
          [this] { return conditions_ ? conditions_->getDownPane() : nullptr; });
}

void GiantController::open() {
  // A second show event leaves the open window as it is.
  if (window_) return;
  notify(Event::EVENT_CHAT_HIDE);  // its bar lies above this window; it returns with the main menu
  resourceProxy->LoadResourceByModule("juexing");
  const auto upgrade = [] {
    // Asked again at the tap, since the model may have changed after the button was last drawn.
    if (giantModel->CanUpgrade()) giantService->Upgrade();
  };
  window_ = openWindow<GiantWindow>(
      GiantWindow::kOrder, GiantWindow::Actions{upgrade, [this](int item) { showRequiredGrade(item); }});
  window_->AddListenerCLose([this] {
    reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_GAINT_BACK"});
    notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
    closeWindow(Event::EVENT_GIANT_HIDE);
  });
  reportGuide(GEvent::GEVENT_OPEN_VIEW, {"OP_GEVENT_GAINT_ENTRY"});
}

void GiantController::makeAppraisalButton(const AppraisalButton& button) {
  if (!button.target) return;
  resourceProxy->LoadResourceByModule("juexing");
  const auto current = giantModel->GetCurrentCondVo(button.id);
  const std::string frame =
      current ? IconManager::GiantGetPingjiaIcon(formula::giant_parse_appraisal(current->id), true)
              : "ui_gaint_pingjiawu_3.png";
  const auto target = button.target.lock();
  target->SetPicture(frame);
  // Holds a plain pointer: a shared one inside the button's own listener would keep the button
  // alive for good.
  target->AddListener([this, item = button.id, tapped = target.get()] {
    showCurrentGrade(item, orderAbove(*tapped, ZORDER_MANOR));
  });
  if (button.isUpgrade) flash(*target);
}

void GiantController::showRequiredGrade(int item) {
  const auto required = giantModel->GetCondVo(item);
  // The grade is tested first, so that an item without one opens no empty window.
  if (required && openConditions(ZORDER_MANOR)) conditions_->showRequired(measured(*required));
}

void GiantController::showCurrentGrade(int item, int z) {
  const auto next = giantModel->GetNextCondVo(item);
  // Without a next grade there is nothing to show progress towards, so the window stays shut. The
  // current one may be missing and is passed on as it is.
  if (!next || !openConditions(z)) return;
  conditions_->showProgress(giantModel->GetCurrentCondVo(item), measured(*next));
  if (item == APPRAISAL_ADVANCE) notify(GEvent::GEVENT_CLICK, {"OP_GEVENT_EVALUATE_ADV_ENTRY"});
  if (item == APPRAISAL_STRENGTHEN) notify(GEvent::GEVENT_CLICK, {"OP_GEVENT_EVALUATE_STRONG_ENTRY"});
}

// False when the window is open already.
bool GiantController::openConditions(int z) {
  // An open window keeps the grade it shows, and the callers then skip filling it.
  if (conditions_) return false;
  conditions_ = openWindow<ConditionWindow>(z);
  conditions_->AddListenerCLose(
      [] { reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_GIANT_CONDITION_BACK"}); });
  return true;
}
