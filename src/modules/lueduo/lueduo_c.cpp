/*
 * Runs the search for a rival, from opening the window to sending the match request, and ties the
 * plunder events to whichever screens are open. A tap leads through search(), if need be the
 * question about the protection, and playMatching() to requestMatch(), which sends the order when
 * the animation has played once. The same last steps serve the target screen when it has a rival
 * already. Screens are held by weak members that turn empty when they are gone, so each callback
 * checks them first. setSearching() locks both screens during a search, and a path that gives up
 * has to unlock them again.
 */
#include "modules/lueduo/lueduo_c.h"

#include "config/events.h"
#include "config/sounds.h"
#include "config/zorder.h"
#include "data/quicken.h"
#include "modules/fuben/events.h"
#include "modules/juese/events.h"
#include "modules/juese/juese_m.h"
#include "modules/lueduo/events.h"
#include "modules/lueduo/interface/popups.h"
#include "modules/lueduo/interface/raidbattle.h"
#include "modules/lueduo/interface/searchwindow.h"
#include "modules/lueduo/interface/targetscreen.h"
#include "modules/lueduo/lueduo_m.h"
#include "modules/lueduo/lueduo_s.h"
#include "modules/shangdian/shared/checkcost.h"
#include "modules/yongbing/yongbing_m.h"
#include "modules/yongbing/yongbing_s.h"
#include "modules/zhanghao/events.h"
#include "proxy/callserver.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "util/sound.h"

namespace {

// The raid team is paid for one raid.
void dismissTeam() {
  // The team is recorded in two models, and both have to forget it.
  mercenaryModel->DeleteDeployInfo();
  for (const int pos : {POS_PLAYED_MERCENARY2, POS_PLAYED_MERCENARY3, POS_PLAYED_SPIRIT})
    roleModel->DeletePlayedCharacter(TYPE_COYP_PLUNDER, pos);
}

// The reply to a search got lost or is late, so the server may have another rival than the screen.
bool isRivalUnknown() { return router->orders.unanswered<pb::plunder::match>() != nullptr; }

}  // namespace

PlunderController::PlunderController() : GuidedController("plunderController2013-04-10") {
  listenToSearch();
  listenToRaid();
  listenToPopups();
  answerProbes();
  // Only the countdown ends here; the screen stays open, and its button can still begin the raid.
  on(Event::EVENT_ACCOUNT_SUSPENDED, [this] {
    if (target_) target_->stopClock();
  });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] { suspend(); });
}

void PlunderController::listenToSearch() {
  // These events also arrive while neither screen is open, so each one is checked.
  const auto showStocks = [this] {
    if (search_) search_->UpdatePlunderToken();
    if (target_) target_->RefreshResource();
  };
  const auto showTeam = [this](const DeploySlot& slot) {
    if (target_) target_->RefreshDeploy(slot);
  };
  on(Event::EVENT_PLUNDER_GET_INFO, [this] { openSearch(); });
  on(Event::EVENT_PLUNDER_HIDE, [this] { closeSearch(); });
  on(Event::EVENT_PLUNDER_ON_GETINFO, [this] {
    if (search_) search_->RefreshMyPlunder();
  });
  on(Event::EVENT_CDTIME_COOLPLUNDER, [this] {
    if (search_) search_->RefreshCooldown();
  });
  on(Event::EVENT_PLUNDER_ON_MATCH, [this](const pb::plunder::onMatch& reply) { onMatch(reply); });
  on(Event::EVENT_PLUNDER_ON_REVENGE, [this](const pb::plunder::onRevenge& reply) { onRevenge(reply); });
  on(Event::EVENT_PLUNDER_ON_TOKEN, showStocks);
  on(Event::EVENT_ROLE_DATA_CHANGE, showStocks);
  on(Event::EVENT_DEPLOY_ONGETDM, showTeam);
  on(Event::EVENT_DEPLOY_ONGETDS, showTeam);
  on(Event::EVENT_DEPLOY_ONDELD, showTeam);
}

void PlunderController::answerProbes() {
  using namespace GEvent;
  // The screen is captured by reference and looked up at each probe, so the answer follows windows
  // that open and close later. Only members of the controller may be passed: a temporary would be
  // gone by the time of the probe.
  const auto partOf = [](const auto& screen, const char* name) {
    return [&screen, name] { return screen ? screen->find(name) : nullptr; };
  };
  // The button isn't offered while the matching animation plays, so a guide can't point at it
  // then.
  onProbe(GEVENT_PLUNDER_MATCH_BTN,
          [this] { return search_ && !matching_ ? search_->find("textbutton1") : nullptr; });
  onProbe(GEVENT_PLUNDER_CD_BORDER, partOf(search_, "m_commonSprite1"));
  onProbe(GEVENT_PLUNDER_BACK, [this] { return search_ ? search_->GetCloseBtn() : nullptr; });
  onProbe(GEVENT_PLUNDER_BEGIN_BTN, partOf(target_, "plunderBeginBtn"));
  onProbe(GEVENT_PLUNDER_RESULT_OK_BTN, partOf(raid_, "plunder_promptresult.textbutton1"));
  onProbe(GEVENT_PLUNDER_RESULT_RESOURE, partOf(raid_, "plunder_promptresult.m_commonSprite8"));
  onProbe(GEVENT_OFFLINE_FIGHT_REPORT_OK_BTN, partOf(report_, "textbutton1"));
  onProbe(GEVENT_OFFLINE_FIGHT_REPORT_BACK, [this] { return report_ ? report_->GetCloseBtn() : nullptr; });
}

void PlunderController::suspend() {
  // If the scene of a raid is still loading, its callback finds this cleared and opens no raid.
  raidLoads_ = false;
  closeTarget();
  if (search_) search_->removeFromParent();
  if (raid_) raid_->removeFromParent();
  if (report_) report_->removeFromParent();
  if (plundered_) plundered_->removeFromParent();
}

void PlunderController::loadResources() {
  for (const char* module : {"tongyong", "lueduo"}) resourceProxy->LoadResourceByModule(module);
}

void PlunderController::openSearch() {
  // The search window and the target screen exclude each other, and a second request while one is
  // open changes nothing.
  if (search_ || target_) return;
  plunderService->getInfo();
  plunderService->reqGetPlunderToken();
  loadResources();
  search_ = openWindow<SearchWindow>(ZORDER_MATCH_PLAYER);
  search_->AddListener(this, Event::EVENT_PLUNDER_COST_TO_PLUNDER, [this] { search(); });
  search_->AddListener(this, Event::EVENT_PLUNDER_FIGHT_CD, [this] { searchDuringCooldown(); });
  search_->AddListenerCLose([this] { leave(); });
  reportGuide(GEvent::GEVENT_ENTER_PLUNDER);
  reportGuide(GEvent::GEVENT_OPEN_VIEW, {"OP_GEVENT_MAIN_PLUNDER"});
}

void PlunderController::closeSearch() {
  sound->playEffect(SOUND_EXIT_GAME);
  closeWindow();
  // Without the animation its end callback doesn't run either, so no match is asked for after the
  // window has closed.
  if (matching_) matching_->removeFromParent();
  if (search_) search_->removeFromParent();
  dismissTeam();
}

// Whoever has left a rival or lost his reply gets him without paying again.
bool PlunderController::isSearchPaid() const {
  // The paid flag counts only in the search window. On the target screen the next rival costs
  // anew, unless the last request is still unanswered.
  return isRivalUnknown() || (search_ && plunderModel->GetPlunderInfo().is_paid());
}

bool PlunderController::canPaySearchOrWarn() {
  return isSearchPaid() ||
         checkcost::canPayOrWarn(SPEND_JEWEL, static_cast<int>(plunderModel->GetPlunderInfo().cost()));
}

void PlunderController::search() {
  if (!search_ || !canPaySearchOrWarn()) return;
  // From here on the button is locked. Declining the question, a lack of tokens and a failed call
  // each have to unlock it.
  setSearching(true);
  // Without protection the tokens are checked later, in requestMatch(). With it they are checked
  // first, so nobody is asked to give it up for a search he can't start.
  if (roleModel->GetCurrentRole().protected_.remain <= 0) return playMatching();
  if (!hasTokensOrWarn()) return;
  askYesNo(ZORDER_MAIN_DAILOG, {.content = say("取消保护期掠夺"),
                                .yes = [this] { dropShield(); },
                                .no = [this] { setSearching(false); },
                                .height = 300});
}

// The server takes the diamonds with the match, beside its price in holy stones.
void PlunderController::searchDuringCooldown() {
  if (!canPaySearchOrWarn()) return;
  const auto& info = plunderModel->GetPlunderInfo();
  const int fee = data::time_to_gold(info.remain());
  // Both prices are checked before the question is put. Nothing is deducted here, and search()
  // checks the jewels again after a yes.
  if (!checkcost::canPayOrWarn(SPEND_GOLD, fee)) return;
  const std::string price = say("%d圣石和", static_cast<int>(info.cost())) + std::to_string(fee);
  // Declining needs no handler, as the search isn't locked until search() runs.
  askYesNo(ZORDER_MAIN_DAILOG, {.content = say("您确认消耗") + price + say("立刻掠夺吗？"),
                                .yes = [this] { search(); },
                                .height = 300});
}

void PlunderController::dropShield() {
  // The window may have closed while the question was open.
  if (!search_) return;
  const bool sent = callServer<pb::plunder::onCancelProtected>(
      search_.lock().get(), {.send = [] { plunderService->cancelProtected(); },
                             .done = [this](const auto&) { playMatching(); },
                             .failed = [this] { setSearching(false); }});
  // If the call couldn't be sent there is no reply to wait for, so the lock is lifted here.
  if (!sent) setSearching(false);
}

void PlunderController::playMatching() {
  // The list is asked for on the way from the search window, not for each next rival.
  if (search_) mercenaryService->getMercenaryList();
  matching_ = openWindow<MatchingShow>(ZORDER_MATCH_PLAYER, [this] { requestMatch(); });
  reportGuide(GEvent::GEVENT_OPEN_VIEW, {" "});  // so that the tutorial no longer points at the button
}

bool PlunderController::hasTokensOrWarn() {
  if (isSearchPaid() || plunderModel->IsEnoughPlunderToken()) return true;
  uiManager->CreateMsg({say("掠夺币不足"), MSG_WARM});
  plunderService->reqGetPlunderToken();  // they grow back, or the count got lost
  setSearching(false);
  return false;
}

void PlunderController::requestMatch() {
  if (!hasTokensOrWarn()) return;
  // This is read before match() is called: the new order may itself count as unanswered, which
  // would make the search look paid and leave the token count too high.
  const bool isPaid = isSearchPaid();
  if (target_) target_->HideTarget();
  // The target screen goes first if both exist.
  asked_ = target_ ? Weak<Node>(target_) : Weak<Node>(search_);
  // The first argument is true when the search starts from the search window. A wanted name can
  // come only from there, too.
  plunderService->match(!target_, search_ ? search_->GetTargetName() : "", [this] {
    if (!search_ && !target_) return;
    plunderService->refresh();
    setSearching(false);
  });
  // The token leaves the shown count at once, without waiting for the reply.
  if (!isPaid) plunderModel->UserPlunderToken();
}

// From the tap until the reply nothing else can be started, also not by the countdown.
void PlunderController::setSearching(bool searching) {
  if (!searching && matching_) matching_->removeFromParent();
  if (search_) search_->setSearching(searching);
  // The target screen also learns whether its rival is still valid, so a search that ended without
  // a reply doesn't let a raid begin.
  if (target_) target_->setSearching(searching, !isRivalUnknown());
}
