#include "modules/yaosai/yaosai_s.h"

#include <algorithm>

#include "proxy/serviceproxy.h"
#include "zarn/log.h"

using fortress::Cell;
using fortress::Kind;
using fortress::Uid;
namespace defence = pb::defence;

namespace {

enum WatchKey { kGet = 1, kDeployOrCards = 2, kCancel = 3, kCostUpgrade = 4, kCostComplete = 5, kInfo = 6 };

template <class Request>
Request about(Uid uid) {
  Request request;
  request.set_monster_id(static_cast<int>(uid));
  return request;
}

template <class Request>
Request at(Cell cell, Request request = {}) {
  request.set_row(cell.row);
  request.set_column(cell.column);
  return request;
}

template <class Reply>
BuildingLevel levelOf(const Reply& reply) {
  if (!reply.has_monster_id() || !reply.has_level()) return {};
  return {Uid{reply.monster_id()}, reply.level()};
}

FortressState knownFortress() {
  FortressState state{.isGuarded = defenceModel->getUserDeployGuard() != 0};
  for (const auto& [uid, building] : defenceModel->grid().buildings()) {
    state.buildings.push_back(building);
    ++state.counts[building.kind];
  }
  return state;
}

void tellFortress(const defence::onGet& reply) {
  if (reply.ByteSizeLong() == 0) {
    vellog("Defence Initilization Failed!");
    return notify(Event::EVENT_DEFENCE_ON_GET, knownFortress());
  }
  FortressState state{.isGuarded = reply.has_beastinfo(), .expand = reply.expand()};
  for (const pb::Building& entry : reply.info()) state.buildings.push_back(fortress::fromWire(entry));
  for (const auto& count : reply.samemonsternum()) {
    if (count.num() >= 0) state.counts[Kind(count.id())] = count.num();
  }
  notify(Event::EVENT_DEFENCE_ON_GET, state);
}

bool isKnownBeast(int kind, int level) {
  if (data::defense_beast_base_info().find(kind) && data::defense_beast_attribute_info().find(level))
    return true;
  vellog("skipped a beast card of kind %s and level %s", kind, level);
  return false;
}

void keepCards(const defence::onGetBeastList& reply) {
  std::vector<BeastCard> cards;
  for (const pb::BeastCard& card : reply.beast_list()) {
    if (isKnownBeast(card.id(), card.level()))
      cards.push_back({card.beast_id(), card.id(), card.level(), card.exp()});
  }
  defenceModel->setUserGuardCardTable(cards);
  notify(Event::EVENT_DEFENCE_ON_GET_BEASTLIST);
}

void tellDetails(const defence::onGetInfo& reply) {
  if (!isKnownBeast(reply.id(), reply.level())) return;
  notify(Event::EVENT_DEFENCE_ON_GET_BEAST_INFO,
         {reply.id(), reply.level(), reply.exp(), reply.power(), reply.hp_aptitude(), reply.attack_aptitude(),
          reply.defence_aptitude(), reply.resist_aptitude()});
}

}  // namespace

template <class Reply, class Handler>
void DefenceService::acceptWatched(int key, Handler handler) {
  accept<Reply>([this, key, handler](const Reply& reply) {
    serviceProxy->NoListen(*this, key);
    handler(reply);
  });
}

DefenceService::DefenceService() {
  acceptWatched<defence::onGet>(kGet, tellFortress);
  acceptWatched<defence::onDeploy>(kDeployOrCards, [](const auto& reply) {
    notify(Event::EVENT_DEFENCE_ON_DEPLOY, {Uid{reply.monster_id()}, Kind(reply.id()), reply.num()});
  });
  acceptWatched<defence::onCancelDeploy>(kCancel, [](const auto& reply) {
    notify(Event::EVENT_DEFENCE_ON_CANCEL_DEPLOY, {Uid{reply.monster_id()}});
  });
  acceptWatched<defence::onCostUpgrade>(
      kCostUpgrade, [](const auto& reply) { notify(Event::EVENT_DEFENCE_ON_COST_UPGRARDE, levelOf(reply)); });
  acceptWatched<defence::onCostComplete>(kCostComplete, [](const auto& reply) {
    notify(Event::EVENT_DEFENCE_ON_COST_COMPLETE, levelOf(reply));
  });
  accept<defence::onTimeComplete>(
      [](const auto& reply) { notify(Event::EVENT_DEFENCE_ON_TIME_COMPLETE, levelOf(reply)); });

  acceptWatched<defence::onGetBeastList>(kDeployOrCards, keepCards);
  acceptWatched<defence::onGetInfo>(kInfo, tellDetails);
  acceptWatched<defence::onUpgradeBeast>(kDeployOrCards, [](const auto& reply) {
    notify(Event::EVENT_DEFENCE_ON_UPGRADE_BEAST,
           {reply.exp(), std::clamp(reply.level(), 1, formula::kTopBeastLevel)});
  });
  acceptWatched<defence::onGetDeployBeast>(kDeployOrCards, [](const auto&) {});
  accept<defence::OnQueryRepository, defence::OnMoveToRep, defence::OnDeployFromRep>();
}

void DefenceService::requestWatched(const google::protobuf::Message& message, int key) {
  request(message);
  watch(key);
}

void DefenceService::watch(int key) {
  const auto answered = [key](const pb::system::Error* error) {
    if (error) return;
    router->tellFailure(kNoReply);
    if (key != kGet) notify(Event::EVENT_DEFENCE_LOST);
  };
  serviceProxy->Listen(*this, key, {.func = answered, .needError = true});
}

void DefenceService::get() { requestWatched(defence::get(), kGet); }

void DefenceService::deploy(Kind kind, Cell cell) {
  auto deploy = at<defence::deploy>(cell);
  deploy.set_id(kind.id);
  requestOnce<defence::onDeploy>(deploy);
  watch(kDeployOrCards);
}

void DefenceService::cancelDeploy(Uid uid) { requestWatched(about<defence::cancelDeploy>(uid), kCancel); }
void DefenceService::updateMonsterPos(Uid uid, Cell cell) {
  request(at(cell, about<defence::updateMonsterPos>(uid)));
}
// Not an order: the building works from the tap on, and a cancelled upgrade may be asked for again at once.
void DefenceService::upgrade(Uid uid) { request(about<defence::upgrade>(uid)); }
void DefenceService::cancelUpgrade(Uid uid) { request(about<defence::cancelUpgrade>(uid)); }
void DefenceService::costComplete(Uid uid) {
  requestOnce<defence::onCostComplete>(about<defence::costComplete>(uid));
  watch(kCostComplete);
}
void DefenceService::timeComplete(Uid uid) { request(about<defence::timeComplete>(uid)); }

void DefenceService::getBeastList() { requestWatched(defence::getBeastList(), kDeployOrCards); }

void DefenceService::getInfo(int card) {
  defence::getInfo info;
  info.set_beast_id(card);
  requestWatched(info, kInfo);
}

void DefenceService::upgradeBeast(int target, const std::vector<int>& materials) {
  defence::upgradeBeast upgrade;
  upgrade.set_target(target);
  for (const int uid : materials) upgrade.add_sub(uid);
  requestWatched(upgrade, kDeployOrCards);
}

void DefenceService::dispatchBeast(int mercenaryCard) {
  defence::dispatchBeast dispatch;
  dispatch.set_beast_id(mercenaryCard);
  request(dispatch);
}

void DefenceService::QueryRepository() { request(defence::QueryRepository()); }

void DefenceService::MoveToRep(int screen) {
  defence::MoveToRep move;
  move.set_screen(screen);
  requestOnce<defence::OnMoveToRep>(move);
}

void DefenceService::DeployFromRep(Kind kind, int level, Cell cell) {
  auto deploy = at<defence::DeployFromRep>(cell);
  deploy.set_id(kind.id);
  deploy.set_level(level);
  requestOnce<defence::OnDeployFromRep>(deploy);
}

std::vector<StoredBuildings> DefenceService::read(const defence::OnQueryRepository& reply) {
  std::vector<StoredBuildings> items;
  for (const auto& item : reply.items()) {
    items.push_back(
        {Kind(item.id()), item.has_level() ? item.level() : 1, item.has_count() ? item.count() : 1});
  }
  return items;
}

std::vector<Uid> DefenceService::read(const defence::OnMoveToRep& reply) {
  std::vector<Uid> uids;
  for (const int uid : reply.removed_monster_ids()) uids.push_back(Uid{uid});
  return uids;
}

BuildingPlaced DefenceService::read(const defence::OnDeployFromRep& reply) {
  return {Uid{reply.monster_id()}, Kind(reply.id()), reply.num(), std::max(1, reply.level())};
}
