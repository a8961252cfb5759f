/*
 * Turns calls into protobuf requests and registers, in the two constructors, what becomes of each
 * kind of reply. A reply handler first writes into copyModel, where there is something to keep,
 * and then sends an event, so listeners already find the new values there. Requests the player has
 * to wait for also start a watch under a key; the matching reply handler ends it, otherwise its
 * failure callback runs. The flag opensMap_ links reqGetList to the list handler and decides
 * whether a list is announced or just stored.
 */
#include "modules/fuben/fuben_s.h"

#include <deploy.pb.h>

#include <algorithm>
#include <climits>

#include "config/events.h"
#include "isolated/callplatform.h"
#include "modules/fuben/fuben_m.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/jiesuan/events.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lueduo/events.h"
#include "modules/yongbing/yongbing_s.h"
#include "proxy/serviceproxy.h"

namespace {

// Mercenary and spirit placements have keys of their own, so that the reply to one does not end
// the watch on the other. All other watches of a service share kWatch.
enum WatchKey { kMercenaryWatch = 1, kSpiritWatch = 2, kWatch = 10 };

constexpr int kListSeconds = 3;
constexpr int kLastReportedWin = 1003;

template <class Request>
Request about(int copy_id) {
  Request request;
  request.set_copy_id(copy_id);
  return request;
}

// The target position travels as `to`. The caller adds nothing more, so the slot must be complete.
template <class Request>
Request placing(const DeploySlot& slot) {
  Request request;
  request.set_id(slot.id);
  request.set_to(slot.pos);
  request.set_type(slot.type);
  return request;
}

// Adds to the first entry of the same type and id; a reward with id 0 matches by type alone. The
// sum is formed in 64 bits and capped, so 2147483600 + 100 becomes 2147483647 instead of
// overflowing. Equipment and enchanting rewards are appended even when an equal entry exists.
void merge(std::vector<data::Reward>& rewards, const data::Reward& reward) {
  const bool isUnique = reward.type == "equip" || reward.type == "enchanting";
  const auto alike = std::ranges::find_if(rewards, [&](const data::Reward& listed) {
    return listed.type == reward.type && (reward.id == 0 || listed.id == reward.id);
  });
  if (isUnique || alike == rewards.end()) return rewards.push_back(reward);
  alike->cnt = static_cast<int>(std::min<std::int64_t>(std::int64_t{alike->cnt} + reward.cnt, INT_MAX));
}

}  // namespace

// The watch ends before the handler runs. In the other order, a new watch started under kWatch by
// a listener of the handler's event would be ended along with the old one.
template <class Reply, class Handler>
void CopyService::acceptWatched(Handler take) {
  accept<Reply>([this, take](const Reply& reply) {
    serviceProxy->NoListen(*this, kWatch);
    take(reply);
  });
}

CopyService::CopyService() {
  acceptProgress();
  acceptCounters();
  // Nothing to store: this just ends the watch set by start(), whose own callback passes the reply
  // on.
  acceptWatched<pb::copy::onStart>([](const auto&) {});
  accept<pb::copy::onRelive>([](const auto& reply) { notify(Event::EVENT_COPY_RELIVE, {reply.retcode()}); });
  accept<pb::copy::OnUseMP, pb::copy::OnQueryRandomCopy, pb::copy::OnReqRandomCopyId,
         pb::copy::OnRandomResult>();
}

void CopyService::acceptProgress() {
  acceptWatched<pb::copy::onGetList>([this](const auto& list) {
    copyModel->SetRewardCDTime(list.reward_cd_time());
    copyModel->SetCopyListData(list);
    // Reads and clears the flag in one step, so one reqGetList announces one list. The list that
    // updateResult asks for after a failure refreshes the model silently.
    if (std::exchange(opensMap_, false)) notify(Event::EVENT_COPY_ONGETLIST);
  });
  acceptWatched<pb::copy::onUpdateResult>([](const auto& result) {
    // Both ends of the range are included. Numbering starts at 1, so kFirstCopy itself is reported
    // as "fuben1end".
    if (const int id = result.copy_id(); id >= kFirstCopy && id <= kLastReportedWin)
      callPlatform->CallPlatformEvent(zarn::format("fuben%dend", id - kFirstCopy + 1));
    copyModel->InsertCopy(result);
    notify(Event::EVENT_SETTLEMENT_SHOW, result);
  });
  accept<pb::copy::OnShowStarReward>(
      [](const auto& claims) { notify(Event::EVENT_COPY_ONSTARREWARD, claims); });
  accept<pb::copy::onGetStarReward>(
      [](const auto& reply) { notify(Event::EVENT_COPY_ONGETSTARREWARD, {reply.retcode()}); });
}

void CopyService::acceptCounters() {
  accept<pb::copy::onSelect>([](const auto& reply) {
    copyModel->SetSelection(reply);
    copyModel->SetHangupTimes(reply.hang_up_times());
    copyModel->SetHangupCdTime(reply.cd_time());
    copyModel->SetRewardCDTime(reply.reward_cd_time());
    notify(Event::EVENT_COPY_ONSELECT);
  });
  acceptWatched<pb::copy::onBuyChallengeTimes>([](const auto& reply) {
    copyModel->SetBuyChallTime(reply.buy_challenge_times());
    copyModel->SetChallengeTimes(reply.challenge_times());
    notify(Event::EVENT_COPY_ONBUYCHALLENGETIMES);
  });
  accept<pb::copy::onHangUp>([](const auto& reply) {
    // An absent field would read as 0 and wipe out a counter that is still right, hence the
    // presence checks.
    if (reply.has_hang_up_times()) copyModel->SetHangupTimes(reply.hang_up_times());
    if (reply.has_challenge_times()) copyModel->SetChallengeTimes(reply.challenge_times());
    notify(Event::EVENT_COPY_ONHANGUP, ReadSweep(reply));
  });
  // Shared by the free and the paid reset. The wait is set to 0 here because it is not read from
  // the reply; the paid reset alone also sends an event.
  const auto renewSweeps = [](const auto& reply) {
    copyModel->SetHangupTimes(reply.hang_up_times());
    copyModel->SetHangupCdTime(0);
  };
  accept<pb::copy::onResetHangUpTimes>(renewSweeps);
  accept<pb::copy::onCostResetHangUpTimes>([renewSweeps](const auto& reply) {
    renewSweeps(reply);
    notify(Event::EVENT_COPY_ONCOSTRESETHANGUPTIMES);
  });
}

void CopyService::requestWatched(const google::protobuf::Message& message, std::function<void()> failed) {
  request(message);
  watch(std::move(failed));
}

void CopyService::watch(std::function<void()> failed) {
  serviceProxy->Listen(*this, kWatch, watchFor(std::move(failed)));
}

void CopyService::reqGetList() {
  // Set before the request goes out, so that the list handler finds it whenever the reply comes.
  opensMap_ = true;
  request(pb::copy::getList());
  Watch watch = watchFor([this] {  // the main screen has made room already
    // With the flag cleared, a list that arrives late still fills the model but no longer opens
    // the map over the restored main menu.
    opensMap_ = false;
    manorModel->SetIsWorldMapState(false);
    notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
    notify(Event::EVENT_PLUNDER_CHECKINGREMAIN_SHOW);  // its button may have led here
  });
  watch.delay_t = kListSeconds;
  serviceProxy->Listen(*this, kWatch, std::move(watch));
}

void CopyService::ShowStarReward() {
  copyModel->ForgetStarRewards();
  request(pb::copy::ShowStarReward());
}

void CopyService::GetStarReward(int id) {
  pb::copy::GetStarReward claim;
  claim.set_id(id);
  // The callback asks for the claims afresh, so the shown state comes from the server and not from
  // a guess about this claim.
  requestInTurn<pb::copy::onGetStarReward>(claim, [this] { ShowStarReward(); });
}

void CopyService::select(int copy_id) { request(about<pb::copy::select>(copy_id)); }
void CopyService::selectAgain() { select(copyModel->GetCurCopyId()); }
void CopyService::startSubCopy(int copy_id) { request(about<pb::copy::startSubCopy>(copy_id)); }
void CopyService::overSubCopy(int copy_id) { request(about<pb::copy::overSubCopy>(copy_id)); }

void CopyService::start(int copy_id) {
  // The event carries a pointer to the reply, not a copy, so listeners have to read it while they
  // are being called.
  requestStart<pb::copy::onStart>(about<pb::copy::start>(copy_id), [copy_id](const auto& reply) {
    notify(Event::EVENT_COPY_CAN_ENTER, {copy_id, &reply});
  });
  watch({});
}

void CopyService::buyChallengeTimes(int copy_type) {
  pb::copy::buyChallengeTimes buy;
  buy.set_copy_type(copy_type);
  // Both callbacks select the copy again, which reloads the challenge and sweep counters from the
  // server. The reply handler for the purchase ends the watch.
  requestInTurn<pb::copy::onBuyChallengeTimes>(buy, [this] { selectAgain(); });
  serviceProxy->Listen(*this, kWatch, {.func = [this](const auto*) { selectAgain(); }, .needError = true});
}

void CopyService::hangUp(int copy_id, int copy_type, int times) {
  auto sweep = about<pb::copy::hangUp>(copy_id);
  sweep.set_copy_type(copy_type);
  sweep.set_times(times);
  requestOnce<pb::copy::onHangUp>(sweep);
}

void CopyService::costResetHangUpTimes() {
  requestOnce<pb::copy::onCostResetHangUpTimes>(pb::copy::costResetHangUpTimes());
}

// Without the result, only the list tells whether the win counts.
void CopyService::updateResult(const pb::copy::updateResult& report, std::function<void()> failed) {
  // The list is requested before `failed` runs. opensMap_ is left alone, so this request does not
  // open the map by itself. `failed` must not be empty, because it is called without a test.
  requestWatched(report, [this, failed = std::move(failed)] {
    request(pb::copy::getList());
    failed();
  });
}

void CopyService::UseMP(int copy_id, int sub, const std::function<void()>& lost) {
  auto use = about<pb::copy::UseMP>(copy_id);
  use.set_sub(sub);
  requestOnce<pb::copy::OnUseMP>(use, lost);
}

// Both card lists go through the same merge, so a normal card with count 2 and a special card of
// the same type and id with count 3 become one entry of 5. Entries keep the order in which they
// first appear: military exploit, normal cards, special cards.
SweepResult CopyService::ReadSweep(const pb::copy::onHangUp& reply) {
  SweepResult result{.expr = reply.exp()};
  if (reply.has_military_exploit())
    merge(result.reward_list,
          {.type = "military_exploit", .cnt = static_cast<int>(reply.military_exploit())});
  for (const auto& card : reply.normalcards()) merge(result.reward_list, toReward(card));
  for (const auto& card : reply.specialcards()) merge(result.reward_list, toReward(card));
  return result;
}

DeployService::DeployService() {
  accept<pb::deploy::onDeployMercenary>([this](const auto& reply) {
    serviceProxy->NoListen(*this, kMercenaryWatch);
    // The mercenary list is requested again after a placement; a spirit's reply needs no such
    // reload here.
    mercenaryService->getMercenaryList();
    notify(Event::EVENT_DEPLOY_ONGETDM, {reply.type(), reply.pos(), reply.id()});
  });
  accept<pb::deploy::onDeploySprite>([this](const auto& reply) {
    serviceProxy->NoListen(*this, kSpiritWatch);
    notify(Event::EVENT_DEPLOY_ONGETDS, {reply.type(), reply.pos(), reply.id()});
  });
  accept<pb::deploy::onDelDeployInfo>([this](const auto& reply) {
    serviceProxy->NoListen(*this, kWatch);
    if (reply.type() == TYPE_COPY_NORMAL) mercenaryService->getMercenaryList();  // else he is raiding
    notify(Event::EVENT_DEPLOY_ONDELD, {reply.type(), reply.pos()});
  });
  accept<pb::deploy::onGetDeployInfo>([](const auto& reply) {
    std::vector<DeploySlot> team;
    // Just position and id are read from the reply; the team type is filled in here for every
    // place.
    for (const auto& place : reply.deployinfo()) team.push_back({TYPE_COPY_NORMAL, place.pos(), place.id()});
    notify(Event::EVENT_DEPLOY_ONGET, team);
  });
}

void DeployService::deployMercenary(const DeploySlot& slot, std::function<void()> failed) {
  request(placing<pb::deploy::deployMercenary>(slot));
  serviceProxy->Listen(*this, kMercenaryWatch, watchFor(std::move(failed)));
}

void DeployService::deploySprite(const DeploySlot& slot, std::function<void()> failed) {
  request(placing<pb::deploy::deploySprite>(slot));
  serviceProxy->Listen(*this, kSpiritWatch, watchFor(std::move(failed)));
}

// Position and type identify the place to clear; slot.id is not sent.
void DeployService::delDeployInfo(const DeploySlot& slot) {
  pb::deploy::delDeployInfo removal;
  removal.set_pos(slot.pos);
  removal.set_type(slot.type);
  request(removal);
  if (slot.type == TYPE_COPY_NORMAL) serviceProxy->Listen(*this, kWatch, watchFor({}));  // else he is raiding
}
