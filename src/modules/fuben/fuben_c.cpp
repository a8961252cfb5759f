/*
 * Leads the player from a chosen copy into its battle. open() shows the window, its fight button
 * calls start(), and the server's consent comes back as an event that calls enterBattle(), if that
 * window is still there. Replies about the team go into roleModel and, when the window is open, on
 * to its deploy bar. The window is held weakly, so handlers test it before they use it.
 */
#include "modules/fuben/fuben_c.h"

#include "config/events.h"
#include "config/status.h"
#include "config/zorder.h"
#include "modules/cdtime/events.h"
#include "modules/fuben/fuben_m.h"
#include "modules/fuben/fuben_s.h"
#include "modules/fuben/interface/fubenpane.h"
#include "modules/fuben/shared/deploybar.h"
#include "modules/jiesuo/events.h"
#include "modules/juese/juese_m.h"
#include "modules/shijieditu/events.h"
#include "modules/yongbing/shared/cardduty.h"
#include "modules/yongbing/shared/cardpicker.h"
#include "modules/zhandou/events.h"
#include "modules/zhandou/shared/fightbuilders.h"
#include "modules/zhandou/zhandou_m.h"
#include "proxy/lhelper.h"
#include "proxy/resourceproxy.h"

CopyController::CopyController() : GuidedController("copyController2013-02-17") {
  on(Event::EVENT_COPY_CHOOSEPANE_SHOW, [this](const ChosenCopy& copy) { open(copy.id); });
  // A consent that finds the asking window gone starts no battle, but stays in paid_, where
  // start() counts its energy. A refusal sets paid_ to 0.
  on(Event::EVENT_COPY_CAN_ENTER, [this](const CopyConsent& consent) {
    paid_ = consent.reply->can_play() ? consent.copy_id : 0;
    if (asked_ && paid_) enterBattle(*consent.reply);  // else he has something else in mind by now
  });
  on(Event::EVENT_COPY_RELIVE, [](const CopyRetcode& reply) {
    if (reply.retcode == status::SUCCESS) notify(Event::EVENT_FIGHT_RELIVE);
  });
  on(Event::EVENT_COPY_TO_FIGHT, [this] { close(); });
  // The consent is forgotten as well, so the next start() has to find the full energy.
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] {
    close();
    paid_ = 0;
  });

  const auto refresh = [this] {
    if (window_) window_->refresh();
  };
  on(Event::EVENT_CDTIME_COOLREWARD, refresh);
  on(Event::EVENT_FUNC_OPEN(kSweepFunction), refresh);
  on(Event::EVENT_COPY_ONSELECT, refresh);
  // The counters on show are from the day before, so they have to be asked for again.
  on(Event::EVENT_CDTIME_NEW_DAY, [this] {
    if (window_) copyService->selectAgain();
  });
  on(Event::EVENT_COPY_ONBUYCHALLENGETIMES, [this] {
    if (!window_) return;
    window_->refresh();
    copyService->selectAgain();
  });
  listenToTeam();
  answerProbes();
}

// The role model takes each placing even without a window; only the drawing needs the bar.
void CopyController::listenToTeam() {
  const auto placed = [this](const DeploySlot& slot) {
    roleModel->SetPlayedCharacter(slot.type, slot.pos, slot.id);
    if (bar()) bar()->RefreshDeploy(slot);
  };
  // A card is freed from its other duty before it takes the new place; a spirit goes straight in.
  on(Event::EVENT_DEPLOY_ONGETDM, [placed](const DeploySlot& slot) {
    relieveOfDuty(slot.id);
    placed(slot);
  });
  on(Event::EVENT_DEPLOY_ONGETDS, placed);
  on(Event::EVENT_ROLE_DATA_CHANGE, [this] {
    if (bar()) bar()->show();
  });
  on(Event::EVENT_DEPLOY_ONDELD, [placed](const DeploySlot& slot) {
    if (slot.type == TYPE_COPY_NORMAL) placed(slot);
  });
  // Without a bar the whole list is dropped, and the role model stays as it is.
  on(Event::EVENT_DEPLOY_ONGET, [this, placed](const std::vector<DeploySlot>& team) {
    if (bar()) std::ranges::for_each(team, placed);
  });
}

void CopyController::answerProbes() {
  using namespace GEvent;
  // For another copy than the current one the answer is null, so the guide can't point at the
  // wrong fight button.
  onProbe(GEVENT_COPY_FIGHT_BTN, [this](const GuideProbe& copy) {
    return window_ && copy.isAbout(copyModel->GetCurCopyId()) ? window_->find("zhandou") : nullptr;
  });
  onProbe(GEVENT_COPY_HANGUP_BTN, [this] { return window_ ? window_->find("guaji") : nullptr; });
  onProbe(GEVENT_HANGUP_BACK, [this] { return window_ ? window_->GetCloseBtn() : nullptr; });
  onProbe(GEVENT_COPY_DEPLOY_MER_BTN, [this](const GuideProbe& slot) {
    return window_ ? window_->GetDeployGrid(slot.number()) : std::nullopt;
  });

  // The fortress answers the same probes, so they are left alone unless this picker is open.
  const auto inPicker = [this](const ProbeEvent& probe, auto locate) {
    // Once the picker is open an answer goes out in any case, an empty GuideComponentInfo if the
    // picker has no such button or card.
    on(probe, [this, answer = probe.answer, locate] {
      if (const auto picker = bar() ? bar()->picker() : nullptr)
        notify(answer, std::invoke(locate, *picker).value_or(GuideComponentInfo{}));
    });
  };
  inPicker(GEVENT_DEFENSE_BEAST_TAB_BTN, &MercenaryPicker::GetBeastHighestTab);
  inPicker(GEVENT_DEFENSE_BEAST_CARD, &MercenaryPicker::GetBeastHighestTabCard);
  inPicker(GEVENT_DEFENSE_BEAST_DISPATCH_BTN, &MercenaryPicker::GetBeastDispatchBtn);
}

// The old window goes first, as window_ holds just one. SetCurCopyId also empties the selection,
// so the new window can't show the counters of the copy before.
void CopyController::open(int copy) {
  close();
  copyService->select(copy);
  copyModel->SetCurCopyId(copy);
  resourceProxy->LoadResourceByModule("fuben");
  window_ = openWindow<CopyWindow>(ZORDER_MANOR, copyModel->GetCopyWithId(copy));
  window_->AddListener(this, Event::EVENT_COPY_CLICK, [this](const ChosenCopy& chosen) { start(chosen.id); });
  window_->AddListenerCLose([] { reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_HANGUP_BACK"}); });
  reportGuide(GEvent::GEVENT_OPEN_VIEW, {zarn::format("OP_GEVENT_WORLD_MAP_COPY%d", copy)});
}

void CopyController::start(int copy) {
  copyModel->SetCopyLastId(copy);
  const auto* asked = router->orders.unanswered<pb::copy::start>();
  // An order still under way counts before an older consent. If both copies cost 6 and the player
  // has 0 energy left, 6 - 6 > 0 is false and he may start.
  const int unused = asked ? asked->copy_id() : paid_;  // gives its energy back
  if (CopyModel::GetEachEnergy(copy) - CopyModel::GetEachEnergy(unused) >
      roleModel->GetCurrentRole().energy) {
    lhelper::ask({.str = say("你没有足够的体力")});
    return;
  }
  reportGuide(GEvent::GEVENT_OPEN_VIEW, {"OP_GEVENT_COPY_FIGHT_BTN_SPECIAL"});
  // Ties the request to this window: once it is gone asked_ is empty, even if another window has
  // been opened since.
  asked_ = window_;
  copyService->start(copy);
}

void CopyController::enterBattle(const pb::copy::onStart& consent) {
  notify(Event::EVENT_COPY_HIDE);
  // The exchange spends the consent, so that a later start() doesn't count its energy again.
  const Vo_Fuben_Class copy = copyModel->GetCopyWithId(std::exchange(paid_, 0));
  const FightData fight = meta::GetFightData(copy, 1);
  // The fight model must be filled before EVENT_FIGHT_ENTER, whose listeners get only `fight` with
  // the event.
  fightModel->SetNormalCard(consent.normalcardcnt());
  fightModel->SetSpecialCard(consent.specialcardcnt());
  fightModel->SetRandomLoot(copy.copy_id, copy.GetSubTotal());
  fightModel->SetRandomCopyId(consent.rand_copy_id(), copy.GetSubTotal());
  notify(Event::EVENT_WORLDMAP_EXIT);
  notify(Event::EVENT_FIGHT_ENTER, fight);
  close();
}

// Does nothing without a window, so it doesn't matter if an event has closed it already.
void CopyController::close() {
  if (window_) window_->CloseFrame();
}

std::shared_ptr<DeployBar> CopyController::bar() const { return window_ ? window_->deployPane() : nullptr; }
