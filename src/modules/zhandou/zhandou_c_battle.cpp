// What the fight controller does when somebody dies or the time runs out.
#include "formula/price.h"
#include "modules/fuben/fuben_m.h"
#include "modules/fuben/fuben_s.h"
#include "modules/juese/juese_m.h"
#include "modules/juexing/juexing_m.h"
#include "modules/shijieditu/shijieditu_m.h"
#include "modules/zhandou/interface/battleview.h"
#include "modules/zhandou/interface/deathwindow.h"
#include "modules/zhandou/rules.h"
#include "modules/zhandou/zhandou_c.h"
#include "modules/zhandou/zhandou_m.h"
#include "proxy/callserver.h"
#include "proxy/lhelper.h"
#include "ui/toast.h"

namespace {

// The first runs from the hero's death to the death window, the second from the win to the report
// to the server.
constexpr double kDeathWindowDelay = 2, kReportDelay = 3;  // seconds

}  // namespace

// The hero is told by the identity of his data, not by a type, so this test has to come first.
// Whoever is neither hero nor monster speaks last words through the talents.
void FightController::onDeath(const Character& dead) {
  Vo_Juese_Class& hero = roleModel->GetCurrentRole();
  if (dead.userdata.get() == &hero) return onHeroDeath();
  if (dead.c_type == TYPE_CHARACTER_MONSTER) return onMonsterDeath(dead);
  run_.talents.sayLastWords(*dead.userdata, hero);
}

// Runs in all three modes, but only a dungeon is won by the last monster; mystery and explore
// copies end through collectUntil.
void FightController::onMonsterDeath(const Character& monster) {
  const Vo_Fuben_Class& copy = fightModel->GetCurrentCopy();
  view_->loot().isMonsterLoot(monster);
  if (!run_.mysteryVisited && view_->IsMysteryOpen(monster)) watchMysteryDoor();
  if (copy.row->copy_type == TYPE_MAP_REWARD) {
    // Pays for the time used: with a limit of 60 seconds and 45 left, that is 15. Without a
    // remaining time the whole length counts.
    const double length = copy.GetTimeLength(fightModel->GetCurrentCopySubId());
    view_->loot().earnByTime(length - view_->countdown().remaining().value_or(0));
  } else {
    view_->giant().gainEnergy(monster);
  }
  view_->region().onMonsterDeath();
  if (run_.mode == Mode::dungeon && view_->is_last_monster(monster)) check_copy_pass();
}

void FightController::onTimeUp() {
  const data::SubCopy* sub = fightModel->GetCurrentCopy().GetSubCopy(fightModel->GetCurrentCopySubId());
  // Here the goal is to stay alive, so running out of time is the win.
  if (sub->pass_mode == TYPE_COPY_CLEAR_LIVE) return check_copy_pass();
  run_.isOver = true;  // a shot in flight may still fell the last monster
  view_->BattlePause();
  lhelper::ask(
      {.str = say("时间已到，挑战失败，退出副本"), .func2 = [this] { leave_copy(); }, .noclose = true});
}

// The single gate to a win, shut once isOver is set. Of three sub-copies, the first and second
// open a portal and the third passes the copy.
void FightController::check_copy_pass() {
  if (run_.isOver) return;
  if (fightModel->HasFinishedAllSubCopy()) {
    passCopy();
  } else {
    openPortal();
  }
}

void FightController::openPortal() {
  if (!view_->ShowTransport()) return;
  view_->pointToPortal();
  // Polls until the hero stands on the portal; returning true ends the task, so next_sub_copy runs
  // once.
  view_->field().every(0, [this] {
    if (!view_->IsOnTransport()) return false;
    next_sub_copy();
    return true;
  });
}

void FightController::next_sub_copy() {
  // GetCurrentCopy gives a reference into the model. The copy is therefore taken by value, and the
  // next fight is put together before clean_up.
  const Vo_Fuben_Class copy = fightModel->GetCurrentCopy();
  copyService->overSubCopy(copy.copy_id);
  const FightData next = meta::GetFightData(copy, fightModel->GetNextCopySubId());
  clean_up();
  enter_sub_copy(next);
}

void FightController::passCopy() {
  // isOver keeps a later death, relive or time-up from undoing the win, and mysteryVisited keeps a
  // monster that dies late from revealing the door.
  run_.isOver = run_.mysteryVisited = true;
  if (deathLayer_) deathLayer_->close();  // a trap or a late shot has won for the fallen hero
  view_->showPass();
  // Taken at the moment of the win, so what changes during the delay doesn't get into the report.
  const auto report = resultReport(roleModel->GetCurrentRole(), giantModel->GetGiantEnergy());
  view_->field().after(kReportDelay, [this, report] {
    fightModel->awaitsResult = true;
    copyService->updateResult(report, [this] {
      // The player may be gone when the reply comes, hence the test of the weak view.
      if (view_) view_->allowExit();
    });
  });
}

void FightController::onHeroDeath() {
  if (run_.isOver) return;
  copyService->overSubCopy(copyModel->GetCurCopyId());
  view_->StopFight();
  // The fight can still be decided during this delay, which is why role_dead tests isOver again.
  if (!view_->countdown().hasRunOut()) view_->field().after(kDeathWindowDelay, [this] { role_dead(); });
}

// Reached after the delay and again after a failed relive; the test of deathLayer_ prevents a
// second window.
void FightController::role_dead() {
  if (deathLayer_ || run_.isOver) return;  // a shot in flight may still have won the copy
  deathLayer_ = openWindow<DeathWindow>(
      ORDER_OBJECT_UI + 1,
      DeathWindow::Opening{
          .normal = fightModel->GetNormalLooted(),
          .special = fightModel->GetSpecialLooted(),
          .relive_time = run_.relives,
          .worldmap = WorldmapModel::GetScreenOfCopyId(copyModel->GetCurCopyId()).value_or(0),
          .mayBePaid = router->orders.unanswered<pb::copy::relive>() != nullptr,
          .exitCallback = [this] { leave_copy(); },
          .reliveCallback = [this] { request_relive(); }});
  const auto button = get_guide_component_info(deathLayer_->GetReliveBtn(), true);
  reportGuide(GEvent::GEVENT_OPEN_VIEW,
              {"OP_GEVENT_COPY_RELIVE", std::make_shared<GuideComponentInfo>(button.value())});
}

// A failure brings the window back: the player may try again or leave.
void FightController::request_relive() {
  copyService->relive();
  // Without a reply the outcome takes the place of its code. Nothing is shown if the view is gone
  // or the hero already lives.
  copyService->mark_call<pb::copy::onRelive>([this](const auto* reply, Outcome outcome) {
    if ((reply && reply->retcode() == status::SUCCESS) || !view_ || !view_->isHeroDead()) return;
    toastFailure(reply ? reply->retcode() : outcome);
    role_dead();
  });
}

// When there is nobody left to revive, this just tells the player what was spent, and the count of
// relives stays as it is.
void FightController::relive_hero() {
  if (!view_ || !view_->isHeroDead() || run_.isOver)  // he has left, or won meanwhile
    return showToast({say("复活花费了%d钻石", formula::relive_fee), MSG_WARM});
  if (deathLayer_) deathLayer_->close();
  // Counterpart of the overSubCopy that onHeroDeath sent.
  copyService->startSubCopy(copyModel->GetCurCopyId());
  --run_.relives;
  view_->reliveHero();
}
