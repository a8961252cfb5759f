/*
 * Sends the arena requests and turns the replies into model updates and notifications. Where a
 * reply changes the model, that happens before the notification, so listeners can read the new
 * state at once. Requests that the player waits for also start a watch, and the handlers of their
 * replies end it. Refusals and plain confirmations come as an onArena code, which ends the watch
 * too.
 */
#include "modules/jingjichang/jingjichang_s.h"

#include "config/codes.h"
#include "modules/jingjichang/events.h"
#include "modules/jingjichang/jingjichang_m.h"
#include "proxy/serviceproxy.h"
#include "zarn/facade.h"

// One key serves all watches of this service, so whichever watched reply comes first ends the
// watch, whatever request started it.
static constexpr int kWatchKey = 10, kWatchSeconds = 3;

ArenaService::ArenaService() {
  using namespace pb::arena;
  accept<onOpenMainWindow>([this](const auto& reply) {
    endWatch();
    coliseumModel->SetMainWindowData(reply);
    notify(Event::EVENT_ARENA_ONOPENMAINWINDOW);
  });
  accept<onGetTopTenRank>([this](const auto& reply) {
    endWatch();
    coliseumModel->SetTopTenRankData(reply);
    notify(Event::EVENT_ARENA_ONGETTOPTENRANK);
  });
  accept<onOpenBadgeWindow>([this](const auto& reply) {
    endWatch();
    notify(Event::EVENT_ARENA_ONOPENBADGEWINDOW, reply);
  });
  // Only the watch is ended here; the reply's content is handled by the function that
  // startChallenge passes along with its request.
  accept<onStartChallenge>([this](const auto&) { endWatch(); });
  accept<onEndChallenge>([this](const auto& reply) {
    endWatch();
    coliseumModel->SetEndChallenge(reply);
    notify(Event::EVENT_ARENA_ONENDCHALLENGE);
  });
  accept<onArena>([this](const auto& reply) {
    endWatch();
    const auto code = static_cast<ArenaCode>(reply.code());
    // This code is all the news there is of a cleared cooldown, so the model's end time is moved
    // to the present here.
    if (code == ArenaCode::cooldownCleared) coliseumModel->ClearRemainTime();
    if (code != ArenaCode::bought) router->orders.refused();  // there a reply of its own tells the rest
    notify(Event::EVENT_ARENA_ONARENA, code);
  });
  // The model keeps nothing of this reply; listeners get it whole with the event.
  accept<onChangeBatch>([](const auto& reply) { notify(Event::EVENT_ARENA_ON_CHANGEBATCH, reply); });
  accept<onBuyChallengeTimes>([](const auto& reply) {
    coliseumModel->SetBuyChallengeTimes(reply);
    notify(Event::EVENT_ARENA_ONBUYCHALLENGETIMES);
  });
  accept<sendRemainTime>([](const auto& push) { coliseumModel->SetBadgeRemainTime(push.remain_time()); });
  accept<onExchangeIntegral>();
}

void ArenaService::openMainWindow() { requestWatched(pb::arena::openMainWindow()); }
void ArenaService::getTopTenRank() { requestWatched(pb::arena::getTopTenRank()); }
void ArenaService::openBadgeWindow() { requestWatched(pb::arena::openBadgeWindow()); }

void ArenaService::startChallenge(int other_roleid, int other_rank) {
  pb::arena::startChallenge start;
  start.set_other_roleid(other_roleid);
  start.set_other_rank(other_rank);
  requestStart<pb::arena::onStartChallenge>(start, [](const auto& reply) {
    // Stores the key and the opponent before the event, as its listeners are given no data of
    // their own.
    coliseumModel->SetStartChallenge(reply);
    notify(Event::EVENT_ARENA_ONSTARTCHALLENGE);
  });
  watch();
}

void ArenaService::endChallenge(int status, std::int64_t key) {
  pb::arena::endChallenge end;
  end.set_status(status);
  end.set_key(key);
  requestOnce<pb::arena::onEndChallenge>(end);
  mark_call<pb::arena::onEndChallenge>([](const auto* reply, Outcome outcome) {
    // A reply that did come is dealt with by the handler in the constructor. Without one, the flag
    // tells listeners whether the server refused (true) or the call failed in another way (false).
    if (!reply) notify(Event::EVENT_ARENA_ENDCHALLENGE_FAILED, outcome == kRefused);
  });
  watch();
}

void ArenaService::changeBatch() { request(pb::arena::changeBatch()); }

void ArenaService::buyChallengeTimes() {
  // The follow-up asks for the main window again, whose reply renews challenges, purchases,
  // cooldown and its price together.
  requestInTurn<pb::arena::onBuyChallengeTimes>(pb::arena::buyChallengeTimes(), [this] { openMainWindow(); });
}

void ArenaService::cancelCooldown() {
  requestInTurn<pb::arena::onArena>(pb::arena::cancelCooldown(), [this] { openMainWindow(); });
}

void ArenaService::getBadge() {
  requestInTurn<pb::arena::onArena>(pb::arena::getBadge(), [this] { openBadgeWindow(); });
}

void ArenaService::exchangeIntegral(int box_id) {
  pb::arena::exchangeIntegral exchange;
  exchange.set_box_id(box_id);
  requestOnce<pb::arena::onExchangeIntegral>(exchange);
}

void ArenaService::requestWatched(const google::protobuf::Message& message) {
  request(message);
  watch();
}

void ArenaService::watch() {
  // Does nothing on purpose: neither the model nor a listener hears from here that the watch has
  // run out.
  const auto giveUp = [](const pb::system::Error*) {};
  serviceProxy->Listen(*this, kWatchKey, {.func = giveUp, .needError = true, .delay_t = kWatchSeconds});
}

void ArenaService::endWatch() const { serviceProxy->NoListen(*this, kWatchKey); }
