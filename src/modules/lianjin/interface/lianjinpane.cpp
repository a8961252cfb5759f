/*
 * Shows the alchemy offer, buys one use or a batch, and lists the results. An offer arrives
 * through Refresh(), which binds it to the two buttons; a batch is confirmed first, and both ways
 * meet in exchange(), which checks the diamonds and calls the server. A result is announced and
 * put into the history by RefreshResult(); the remaining uses and the prices change only with the
 * next Refresh().
 */
#include "modules/lianjin/interface/lianjinpane.h"

#include "config/sounds.h"
#include "config/zorder.h"
#include "modules/lianjin/lianjin_s.h"
#include "modules/shangdian/shared/checkcost.h"
#include "modules/vip/events.h"
#include "proxy/callserver.h"
#include "proxy/uimanager.h"
#include "ui/floating.h"
#include "ui/windowparts.h"
#include "util/pictures.h"
#include "util/sound.h"

namespace {

using pb::exchange::Trade;

constexpr int kHistoryRows = 3;
constexpr float kLift = 15;  // points by which the window makes room for its history

// Empty for a multiplier without a picture.
std::string criticalPicture(int multiplier) {
  // A multiplier of 10 gives ui_gold_baojitext03.png, and 4 gives the empty string.
  const std::map<int, int> numbers{{2, 1}, {3, 2}, {10, 3}};
  return numbers.contains(multiplier) ? zarn::format("ui_gold_baojitext%02d.png", numbers.at(multiplier))
                                      : "";
}

std::string incomeText(const pb::exchange::OnExchange& result) {
  return say("获得金钱:") + std::to_string(result.trade_result().income());
}

// Asks before several uses are made at once.
class BatchConfirm : public BaseWindow {
 public:
  BatchConfirm(const Trade& trial, int uses, std::function<void()> confirmed)
      : BaseWindow("lianjin", "manor_lianjin_2") {
    get<Label>("shiyongcishu")->setString(say("连续使用%d次炼金", uses));
    get<ResourceCount>("xiaohao")->setString(trial.gold());
    get<ResourceCount>("huode")->setString(trial.income());
    get<Button>("quxiao")->AddListener([this] { CloseFrame(); });
    get<Button>("queding")->AddListener([this, confirmed = std::move(confirmed)] {
      CloseFrame();
      confirmed();
    });
  }
};

}  // namespace

AlchemyPane::AlchemyPane() : BaseCustomPane("lianjin", "manor_lianjin") {
  align(*this);
  keepTouches(*get<Node>("m_commonSprite1"));
  keepTouches(*get<Node>("spendrecord"));
  get<Label>("shuliang")->setString("");
  // The offer's parts wait for Refresh(), and spendrecord for the first result.
  for (const char* name : {"spendrecord", "subpane1", "btncheckvip"}) get<Node>(name)->setVisible(false);
  get<Button>("btncheckvip")->AddListener([] { notify(Event::EVENT_VIP_SHOW); });
  get<Button>("closepane")->AddListener([this] { removeFromParent(); });
  restUnderTaps(*get<Button>("btnbuy"));
  closeForOtherScreens(*this);
}

void AlchemyPane::Refresh(const pb::exchange::OnGetExchangeInfo& offer) {
  get<Label>("shuliang")->setString(zarn::format("%d/%d", offer.remain_times(), offer.total_times()));
  const bool usable = offer.remain_times() > 0;
  // With no uses left, the buying parts make way for btncheckvip, which leads to the VIP screen.
  for (const char* name : {"subpane1", "btnbuy", "btnbuymore"}) get<Node>(name)->setVisible(usable);
  get<Node>("btncheckvip")->setVisible(!usable);
  get<ResourceCount>("subpane1.spendgold")->setString(offer.next_trial().gold());
  get<ResourceCount>("subpane1.gotsilver")->setString(offer.next_trial().income());
  // The offer is copied into both listeners, so a tap buys at the price that was shown with it.
  get<Button>("btnbuy")->AddListener([this, offer] { exchange(offer.next_trial(), 1); });
  get<Button>("btnbuymore")->AddListener([this, offer] {
    askForBatch(offer.multiple_trial(), offer.multiple_times());
  });
}

void AlchemyPane::askForBatch(const Trade& trial, int uses) {
  // The pane can be closed while the question stands, so the answer counts only as long as the
  // pane is alive.
  openWindow<BatchConfirm>(getZ(), trial, uses,
                           whileAlive(this, [this, trial, uses] { exchange(trial, uses); }));
}

void AlchemyPane::exchange(const Trade& trial, int uses) {
  if (!checkcost::CheckCost(checkcost::kDiamonds, trial.gold())) return;
  const auto show = [this](const pb::exchange::OnExchange& result) {
    announce(result);
    RefreshResult(result);
  };
  // Uses nothing of the pane, so it can tell the income when no pane is left to show it.
  const auto missed = [](const pb::exchange::OnExchange& result) {
    uiManager->CreateMsg({.text = incomeText(result), .sound = SOUND_SILVER_COLLECT});
  };
  // After a lost reply the price may have risen, so the offer is asked for again.
  callServer<pb::exchange::OnExchange>(this, {.send = [uses] { exchangeService->Exchange(uses); },
                                              .done = show,
                                              .failed = [] { exchangeService->GetExchangeInfo(); },
                                              .missed = missed});
}

void AlchemyPane::announce(const pb::exchange::OnExchange& result) {
  const Point middle = toScreen({getContentSize().width / 2, getContentSize().height / 2});
  sound->playEffect(SOUND_SILVER_COLLECT);
  uiManager->CreateMsgWithDrift({incomeText(result), middle});
  // A rate of 1 is an ordinary result. Rates from 2 to 10 are announced, so 5 gets its message
  // here though criticalPicture() has no picture for it.
  if (result.crit_rate() <= 1 || result.crit_rate() > 10) return;
  const Drift critical{say("暴击x") + std::to_string(result.crit_rate()), middle};
  // Starts 0.3 seconds later, as both messages set out from the same point.
  runAction(action::sequence(
      {action::wait(0.3), action::call([critical] { uiManager->CreateMsgWithDrift(critical); })}));
}

void AlchemyPane::RefreshResult(const pb::exchange::OnExchange& result) {
  // Tested before the push, so only the first result lifts the pane; later ones find the room
  // already made.
  if (history_.empty()) runAction(action::sequence({action::wait(0.5), action::moveBy(0.5, {0, kLift})}));
  history_.push_front(result);
  // A fourth result pushes out the oldest, which keeps one record per row.
  if (history_.size() > kHistoryRows) history_.pop_back();
  get<Node>("spendrecord")->setVisible(true);
  for (int place = 0; place < kHistoryRows; ++place) {
    // Rows count from 1 and places from 0: the newest result is in subpane1, and after two results
    // subpane3 stays hidden.
    const auto row = get<Node>("spendrecord.subpane" + std::to_string(place + 1));
    row->setVisible(place < std::ssize(history_));
    if (!row->isVisible()) continue;
    const auto& record = history_[place];
    row->get<ResourceCount>("zhuansilver01")->setString(record.trade_result().gold());
    row->get<ResourceCount>("gotsilver01")->setString(record.trade_result().income());
    const std::string picture = criticalPicture(record.crit_rate());
    row->get<Node>("m_sprite1")->setVisible(!picture.empty());
    if (!picture.empty()) setDisplayFrame(*row->get<Sprite>("m_sprite1"), picture);
  }
}
