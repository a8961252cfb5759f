// How the fight controller handles random copies: the mystery copy behind a door, and the explore copy of the
// world map.
#include "config/rules.h"
#include "engine/random.h"
#include "modules/fuben/fuben_m.h"
#include "modules/fuben/fuben_s.h"
#include "modules/zhandou/interface/battleview.h"
#include "modules/zhandou/interface/explorereward.h"
#include "modules/zhandou/zhandou_c.h"
#include "modules/zhandou/zhandou_m.h"
#include "proxy/callserver.h"
#include "proxy/lhelper.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "ui/toast.h"

namespace {

constexpr double kDoorDelay = 4, kLeaveDelay = 2;  // seconds
// Both ends can be drawn.
constexpr int kFirstMystery = 5011, kLastMystery = 5012;

// For who has left before the reply came.
void toastTaken(const pb::copy::OnRandomResult& reply) {
  for (const auto& resource : reply.result())
    uiManager->CreateRewardMsg({.type = resource.reward_type(), .cnt = resource.cnt()});
}

}  // namespace

void FightController::watchMysteryDoor() {
  // The door is first looked at after the delay, then polled until the hero enters or the copy is
  // over.
  view_->field().after(kDoorDelay, [this] {
    view_->field().every(0, [this] {
      if (run_.isOver) return true;
      if (!view_->IsEnterMystery()) return false;
      enter_mystery();
      return true;
    });
  });
}

void FightController::enter_mystery() {
  run_.mysteryVisited = true;
  // Must come before clean_up: the record and the remaining time are read from the battle that is
  // about to go.
  run_.interrupted = {fightModel->GetCurrentCopy(), fightModel->GetCurrentCopySubId(),
                      RecoverRecord::of(view_->field()), view_->countdown().remaining()};
  clean_up();
  resourceProxy->SetIsSubCopy(true);
  copyService->overSubCopy(copyModel->GetCurCopyId());

  const int id = (*chance)(kFirstMystery, kLastMystery);
  // The rest waits for the scene to be built, because view_ is false while it loads and
  // collectUntil uses it at once.
  changeScene(meta::GetMysteryFightData(Vo_Fuben_Class(id), 1), Mode::mystery, [this, id] {
    copyService->startSubCopy(id);
    const auto back = [this] { BackToBattleField(); };
    // Having collected everything leads straight back, while running out of time asks first; the
    // question can't be closed, so its button is the way on.
    collectUntil(back, [back] {
      lhelper::ask({.str = say("时间已到，退出随机副本"), .func2 = back, .noclose = true});
    });
  });
}

// Lets the hero pick up what lies about, until he has it all, stands on the portal or has no time left.
void FightController::collectUntil(const std::function<void()>& onDone,
                                   const std::function<void()>& onTimeUp) {
  // Works on sub-copy 1, the one that both random modes enter. Without a time limit there, neither
  // the clock nor the polling starts.
  const Vo_Fuben_Class& copy = fightModel->GetCurrentCopy();
  if (!copy.IsTimeLimitedMode(1)) return;
  view_->countdown().start(copy.GetTimeLength(1), [this, onTimeUp] {
    view_->BattlePause();
    onTimeUp();
  });
  view_->field().every(0, [this, onDone] {
    // Ends the polling once the time is up, so that onDone can't follow onTimeUp.
    if (view_->countdown().hasRunOut()) return true;
    // A dead hero collects nothing, but the polling goes on in case he is revived.
    if (view_->isHeroDead()) return false;
    view_->IsContactResource();
    // Counted after the contact check, so a pick-up taken just now is included. With no pick-ups
    // at all, 0 equals 0 and the copy ends on the first poll.
    const bool hasAll = fightModel->GetRequiredResource() == std::ssize(fightModel->GetResources());
    if (!hasAll && !view_->IsOnTransport()) return false;
    view_->BattlePause();
    onDone();
    return true;
  });
}

void FightController::BackToBattleField() {
  // Does nothing unless enter_mystery has stored a battle.
  if (!run_.interrupted) return;
  const Interrupted& waiting = *run_.interrupted;
  // Built before clean_up, since waiting refers to data inside run_.
  const FightData fight = meta::GetRecoverFightData(waiting.copy, waiting.sub, waiting.record);
  clean_up();
  enter_sub_copy(fight);
}

void FightController::askForExplore() {
  if (run_.isOn) return;
  callServer<pb::copy::OnReqRandomCopyId>(
      this, {.send = [] { copyService->ReqRandomCopyId(); },
             .done = [this](const auto& reply) { enter_explore(reply.random_copy_id()); }});
}

void FightController::enter_explore(int copy_id) {
  const FightData fight = meta::GetExploreFightData(Vo_Fuben_Class(copy_id), 1);
  // Replaces the whole state, so talents, an interrupted battle or flags of an earlier run don't
  // carry over.
  run_ = {.isOn = true, .relives = kRelives};
  resourceProxy->SetIsSubCopy(true);
  changeScene(fight, Mode::explore, [this] {
    view_->giant().showEnergy(0);
    const auto over = [this] { OverExplore(); };
    // Collecting everything and running out of time end the same way here.
    collectUntil(over, over);
  });
}

void FightController::OverExplore() {
  // The exchange lets the first caller through and turns back the later ones, so the reward is
  // reported once per run.
  if (std::exchange(run_.isOver, true)) return;
  pb::copy::RandomResult report;
  report.set_copy_id(fightModel->GetCurrentCopy().copy_id);
  // One entry for each type: three silver and one jewel taken make two entries, with counts 3 and
  // 1.
  for (const auto& [type, count] : fightModel->GetExploreResourceCount()) {
    pb::copy::Resource& taken = *report.add_rand_copy_reward();
    taken.set_reward_type(type);
    taken.set_cnt(count);
  }

  const auto show = [this](const pb::copy::OnRandomResult& reply) {
    openWindow<ExploreReward>(ORDER_OBJECT_UI + 1, reply, [this] { leave_copy(); });
  };
  const auto giveUp = [this] {
    showAlert({say("service back fail")});
    // The delay leaves the alert on screen for a moment before the copy closes.
    if (view_) view_->field().after(kLeaveDelay, [this] { leave_copy(); });
  };
  // The call belongs to the view, so a reply that comes after it has gone ends up in toastTaken
  // instead of opening a window.
  const bool isWaiting = callServer<pb::copy::OnRandomResult>(
      view_.lock().get(), {.send = [report] { copyService->RandomResult(report); },
                           .done = show,
                           .failed = giveUp,
                           .tell = [](int) {},
                           .missed = toastTaken});
  // With no answer to wait for, the player still needs a way out.
  if (!isWaiting) giveUp();
}
