/*
 * Ties the arena together: it opens and closes the windows, turns their events into requests to
 * the arena service and hands the replies back to them. open() puts up the main screen and asks
 * for its data; a challenge leads from there to startFight(). After the fight the outcome is sent,
 * and awaitsResult_ marks that an answer is due until showResult() or giveUpResult() takes the
 * mark down. Replies can come when a window is not open, so their handlers test its handle first.
 */
#include "modules/jingjichang/jingjichang_c.h"

#include "config/codes.h"
#include "config/events.h"
#include "config/sounds.h"
#include "config/zorder.h"
#include "modules/cdtime/events.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/jineng/events.h"
#include "modules/jingjichang/interface/badgereward_pane.h"
#include "modules/jingjichang/interface/jingjichang_compare.h"
#include "modules/jingjichang/interface/jingjichang_entry.h"
#include "modules/jingjichang/interface/jingjichang_exchange_integral.h"
#include "modules/jingjichang/interface/jingjichang_rank.h"
#include "modules/jingjichang/interface/jingjichang_result.h"
#include "modules/jingjichang/jingjichang_m.h"
#include "modules/jingjichang/jingjichang_s.h"
#include "modules/jingjichangzhandou/events.h"
#include "modules/juese/events.h"
#include "modules/liaotian/events.h"
#include "modules/zhuangbei/events.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "util/sound.h"

namespace {

constexpr int kEntryZ = 100;  // over the main screen, under every window

constexpr struct {
  ArenaCode code;
  const char* text;
  Msg kind;
} kMessages[] = {
    {ArenaCode::buyLimit, "可购买次数不足", MSG_WARM},
    {ArenaCode::noGold, "钻石不足", MSG_WARM},
    {ArenaCode::bought, "购买成功", MSG_NORMAL},
    {ArenaCode::noChallenges, "可挑战次数不足", MSG_WARM},
    {ArenaCode::opponentBusy, "挑战的人正在挑战或者被挑战中", MSG_WARM},
    {ArenaCode::badgeTaken, "领取徽章成功", MSG_NORMAL},
    {ArenaCode::exchanged, "兑换成功", MSG_NORMAL},
    {ArenaCode::coolingDown, "挑战冷却中!", MSG_WARM},
};

// Removes the windows in the order given and skips empty handles. void() gives both branches of
// the choice the same type.
template <class... Windows>
void removeAll(const Windows&... windows) {
  ((windows ? windows->removeFromParent() : void()), ...);
}

}  // namespace

ColiseumController::ColiseumController() : BaseController("coliseumController2014-08-17") {
  on(Event::EVENT_ARENA_MAINPANE_SHOW, [this](const ArenaShow& show) { open(show); });
  on(Event::EVENT_ARENA_MAINPANE_HIDE, [this] { close(); });
  on(Event::EVENT_COLISEUM_BACKFROM_ARENA, [this](const ArenaOutcome& outcome) {
    // Set before the request, so that a refusal or failure that answers it is seen as belonging to
    // this result.
    awaitsResult_ = true;
    coliseumModel->SetOutcome(outcome.win);
    arenaService->endChallenge(outcome.win, coliseumModel->GetServerKey());
  });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] {
    // The pending result and its message are dropped here because close() leaves both alone.
    awaitsResult_ = false;
    failure_.clear();
    close();
  });
  listenToReplies();
}

void ColiseumController::listenToReplies() {
  on(Event::EVENT_ARENA_ONOPENMAINWINDOW, [this] {
    // While the comparison is open the fresh data stays in the model; the comparison's close
    // listener draws it.
    if (entry_ && !comparison_) entry_->refreshServer();
  });
  on(Event::EVENT_CDTIME_NEW_DAY, [this] {
    if (entry_) arenaService->openMainWindow();
  });
  on(Event::EVENT_ARENA_ON_CHANGEBATCH, [this](const pb::arena::onChangeBatch& reply) {
    if (entry_) entry_->refreshChangeBatch(byRank(reply.near_me_rank()));
  });
  on(Event::EVENT_ARENA_ONBUYCHALLENGETIMES, [this] {
    if (entry_) entry_->refresh();
  });
  on(Event::EVENT_ROLE_DATA_CHANGE, [this] {
    if (!entry_) return;
    entry_->refresh();
    if (exchange_) exchange_->showPoints();
    if (entry_->takeNewRank()) arenaService->openMainWindow();  // somebody has beaten him: other opponents
  });
  on(Event::EVENT_ARENA_ONGETTOPTENRANK, [this] {
    if (topTen_) topTen_->refreshServer();
  });
  on(Event::EVENT_ARENA_ONOPENBADGEWINDOW, [this](const pb::arena::onOpenBadgeWindow& reply) {
    if (badges_) badges_->refreshServer(reply.can_get_badge_id(), reply.status() != 0);
  });
  on(Event::EVENT_ARENA_ONARENA, [this](ArenaCode code) { onCode(code); });
  on(Event::EVENT_ARENA_ONSTARTCHALLENGE, [this] { startFight(); });
  on(Event::EVENT_ARENA_ONENDCHALLENGE, [this] { showResult(); });
  on(Event::EVENT_ARENA_ENDCHALLENGE_FAILED, [this](bool isRefused) { giveUpResult(isRefused); });
}

void ColiseumController::open(const ArenaShow& show) {
  // Removes a screen that is still up, so that a second show does not stack a new one on it.
  close();
  notify(Event::EVENT_CHAT_HIDE);  // its bar would lie above the arena
  resourceProxy->LoadResourceByModule("jingjichang");
  resourceProxy->LoadResourceByModule("tongyong");
  sound->playMusic(BACKGROUND_MUSIC_MANOR);
  entry_ = openWindow<ArenaEntry>(kEntryZ);
  entry_->AddListener(this, Event::EVENT_ARENA_RETURN_TOMAIN, [this] {
    close();
    notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
    closeWindow();
  });
  entry_->AddListener(this, Event::EVENT_ARENA_SHOW_RANK,
                      [this] { topTen_ = openWindow<ArenaTopTen>(ZORDER_MANOR); });
  entry_->AddListener(this, Event::EVENT_ARENA_SHOW_BADGEREWARD,
                      [this] { badges_ = openWindow<BadgeWindow>(ZORDER_MANOR); });
  entry_->AddListener(this, Event::EVENT_ARENA_SHOW_CREDITS,
                      [this] { exchange_ = openWindow<IntegralExchange>(ZORDER_MANOR); });
  entry_->AddListener(this, Event::EVENT_ARENA_CHANGEBATCH, [this] {
    if (entry_->hasData()) {
      arenaService->changeBatch();
    } else {
      arenaService->openMainWindow();
    }  // its reply was lost
  });
  entry_->AddListener(this, Event::EVENT_COLISEUM_ENTER_ARENAFIGHT, [this](const ArenaOpponent& opponent) {
    // The screen that asked is kept apart from entry_, which open() replaces; startFight() tests
    // it when the reply comes.
    asked_ = entry_;
    arenaService->startChallenge(opponent.roleid, opponent.rank);
  });
  // Only after a lost fight, outcome 0, with the opponent known. It comes before the request
  // below, so the reply already finds comparison_ set.
  if (show.type && coliseumModel->GetOutcome() == 0 && coliseumModel->GetOpponentVo()) openComparison();
  // The exchange empties failure_, so the message is shown only once.
  if (!failure_.empty()) uiManager->CreateMsg({std::exchange(failure_, {}), MSG_WARM});
  arenaService->openMainWindow();
}

void ColiseumController::openComparison() {
  comparison_ = openWindow<PowerComparison>(ZORDER_MANOR, coliseumModel->GetOpponentVo());
  comparison_->AddListenerCLose([this] {
    if (entry_) entry_->refreshServer();
  });
  // Handed to the other windows as append. It tests comparison_ because the comparison may be
  // closed by the time it is called.
  const auto compareAgain = [this] {
    if (comparison_) comparison_->refresh();
  };
  // Captures by reference, which holds only because it is used up within this function; the
  // listener it adds outlives the call and so copies tab and compareAgain.
  const auto leadToSmithy = [&](const zarn::Event<>& button, EquipTab tab) {
    comparison_->AddListener(this, button, [tab, compareAgain] {
      notify(Event::EVENT_EQUIP_SHOW, {.type = tab, .unshow = true, .append = compareAgain});
    });
  };
  leadToSmithy(Event::EVENT_COLISUM_COMPARE_TOEQUIP, EQUIP_STRENGTHEN);
  leadToSmithy(Event::EVENT_COLISUM_COMPARE_TOGEM, EQUIP_GEM);
  leadToSmithy(Event::EVENT_COLISUM_COMPARE_TOEVEIL, EQUIP_ENCHANT);
  comparison_->AddListener(this, Event::EVENT_COLISUM_COMPARE_TOSKILL, [compareAgain] {
    notify(Event::EVENT_SKILL_SHOW, {.pane = "enter", .unshow = true, .append = compareAgain});
  });
}

// Must not clear failure_: open() calls this before it shows that message.
void ColiseumController::close() { removeAll(entry_, topTen_, badges_, comparison_, exchange_, result_); }

void ColiseumController::startFight() {
  if (!asked_) return;  // too late: he has left
  if (!coliseumModel->GetOpponentVo()) return uiManager->CreateMsg({say("对手数据异常，无法挑战"), MSG_WARM});
  closeWindow();
  notify(Event::EVENT_ARENA_FIGHT_ENTER, {.enemy = coliseumModel->GetOpponentVo()});
}

void ColiseumController::showResult() {
  // Takes the mark down and reads its old value. If no result was awaited, the rewards are shown
  // one by one as messages, and no window opens.
  if (!std::exchange(awaitsResult_, false)) {  // he didn't wait for it
    for (const auto& reward : coliseumModel->GetRewardList()) uiManager->CreateRewardMsg(toReward(reward));
    return;
  }
  const auto result = openWindow<ChallengeResult>(ZORDER_MANOR, coliseumModel->GetOutcome() == 1,
                                                  coliseumModel->GetRewardList());
  result->AddListenerCLose([] { notify(Event::EVENT_GLOBAL_MAIN_SCENE_GOTO_COLISEUM); });
  result_ = result;
}

void ColiseumController::onCode(ArenaCode code) {
  // While a result is awaited, each code counts as its refusal, so none of the messages below is
  // shown.
  if (awaitsResult_) return giveUpResult(/*isRefused=*/true);
  // A code without a row in the table shows nothing, but an open arena is still refreshed below.
  for (const auto& message : kMessages) {
    if (message.code == code) uiManager->CreateMsg({say(message.text), message.kind});
  }
  if (badges_ && code == ArenaCode::badgeTaken) badges_->markTaken();
  if (!entry_) return;
  entry_->refresh();
  // The screen showed no cooldown, so it is out of date.
  if (code == ArenaCode::coolingDown) arenaService->openMainWindow();
}

// The player is told of the failure when the arena is open again: a toast shown now would vanish with the
// scene of the fight.
void ColiseumController::giveUpResult(bool isRefused) {
  // The first signal takes the mark down; a second one, or one after showResult(), changes
  // nothing. So the message is set and the scene changed once for each awaited result.
  if (!std::exchange(awaitsResult_, false)) return;
  // A refused result is known to have failed; without an answer it may still have counted, so that
  // text asks the player to look first.
  failure_ = isRefused ? say("挑战结果提交失败") : say("没有收到结果，请先查看是否已生效");
  notify(Event::EVENT_GLOBAL_MAIN_SCENE_GOTO_COLISEUM);
}
