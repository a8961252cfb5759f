// What the player does with the buildings of the fortress and with its repository. A construction or an
// upgrade holds an action point.
#include "defence.h"

#include <defence.pb.h>
#include <defence_state.pb.h>

#include <algorithm>

#include "config/status.h"
#include "data/quicken.h"
#include "game.h"
#include "manor.h"
#include "mercenary.h"
#include "money.h"

using fortress::Building;
using fortress::Cell;
using fortress::Grid;
using fortress::Kind;
using fortress::Uid;
namespace defence = pb::defence;

namespace {

// Carries out the player's changes to his buildings and moves finished ones in and out of the
// repository. A building's work lives in its remain field: startWork takes the price and an action
// point and sets it, runTimers counts it down, and finishWork or cancelWork sets it to 0 and
// releases the point. The rules that change the grid run inside edit, which loads the fortress
// before them and stores it after them.
void startWork(Player& player, Building& building) {
  const data::DefenseLevel& next = building.next();
  need(player.castleLevel() >= next.town_level, status::TOWN_LEVEL_LOW);
  holdActionPoint(player);
  pay(player, "jewel", next.jewel);
  // At least 1, even where the table says 0: runTimers passes by a building whose remain is 0, so
  // the work would never finish and its action point would stay held.
  building.remain = std::max(1, next.time);
}

// Does nothing without work in progress, so a second call neither raises the level again nor
// releases a point that was not held.
void finishWork(Player& player, Building& building) {
  if (!building.isWorking()) return;
  ++building.level;
  building.remain = 0;
  releaseActionPoint(player);
}

void cancelWork(Player& player, Building& building) {
  need(building.isWorking(), status::UPGRADING_FINISHED);
  // The level rises only when work finishes, so next() is still the row that startWork charged.
  // Half comes back, rounded down: 25 jewels return 12.
  give(player, "jewel", building.next().jewel / 2);
  building.remain = 0;
  releaseActionPoint(player);
}

// Works on the stored entries themselves, without a Grid. With 10 seconds gone, a remain of 30
// becomes 20, while one of 10 or less finishes the work; an entry at 0 is idle and stays as it is.
void runTimers(Player& player, std::int64_t seconds) {
  for (pb::Building& entry : *player.get<pb::state::Fortress>().mutable_buildings()) {
    if (entry.remain() > seconds) {
      entry.set_remain(entry.remain() - static_cast<int>(seconds));
    } else if (entry.remain() > 0) {
      // finishWork needs a Building, which is a copy of the entry, so the result has to be written
      // back.
      Building building = fortress::fromWire(entry);
      finishWork(player, building);
      entry = fortress::toWire(building);
      pb::role::Update push;  // changes that come with time are not pushed automatically
      push.set_cur_activity(player.role().cur_activity());
      player.send(push);
    }
  }
}

// The reference points into the grid, so what a rule changes through it is kept when edit stores
// that grid. It must not be used after the building is removed.
Building& buildingOf(Grid& grid, int uid) {
  Building* building = grid.find(Uid{uid});
  need(building, status::PARAM_WRONG);
  return *building;
}

// Answers a request with a rule that changes the grid.
template <class Request, class Rule>
void edit(Rule rule) {
  game->answer<Request>([rule](Player& player, const Request& request) {
    // The rule works on a copy. A request that need refuses doesn't get as far as setFortress, and
    // the stored buildings stay as they were.
    Grid grid = fortressOf(player);
    // A rule without a result has no reply to hand on. The other rules' reply is held until the
    // grid is stored.
    if constexpr (std::is_void_v<decltype(rule(player, grid, request))>) {
      rule(player, grid, request);
      setFortress(player, grid);
    } else {
      auto reply = rule(player, grid, request);
      setFortress(player, grid);
      return reply;
    }
  });
}

Building& place(Player& player, Grid& grid, Kind kind, Cell cell) {
  // Treasure boxes can't be placed by request, because fortressOf puts them on the screens itself.
  need(kind.exists() && kind != ID_BOX, status::PARAM_WRONG);
  // This limit counts the kind in the whole fortress and grows with the castle; hasRoomFor below
  // looks at the one screen.
  need(grid.count(kind) < kind.allowance(player.castleLevel()), status::DEFENSE_NUM_IN_MAX);
  need(grid.getPlaceState(kind, cell), status::CANT_BUID_HERE);
  need(grid.hasRoomFor(kind, cell.screen()), status::DEFENSE_NUM_IN_MAX);
  // The number is not reserved here: last_uid moves on only in setFortress. A rule may therefore
  // place one building per request, as a second would get the same uid.
  const Uid uid = newBuildingUid(player);
  grid.add({.uid = uid, .kind = kind, .cell = cell});
  return *grid.find(uid);
}

template <class Reply>
Reply placed(const Grid& grid, const Building& building) {
  Reply reply;
  reply.set_monster_id(static_cast<int>(building.uid));
  reply.set_id(building.kind.id);
  reply.set_num(grid.count(building.kind));
  return reply;
}

// Also answers when there was no work left to finish, with the level that the building already
// has.
template <class Reply>
Reply finished(Player& player, Building& building) {
  finishWork(player, building);
  Reply reply;
  reply.set_monster_id(static_cast<int>(building.uid));
  reply.set_level(building.level);
  return reply;
}

defence::onGet get(Player& player, const defence::get&) {
  const Grid grid = fortressOf(player);
  defence::onGet reply;
  *reply.mutable_info() = toWire(grid);
  for (const data::DefenseRow& kind : data::defense()) {
    auto& count = *reply.add_samemonsternum();
    count.set_id(kind.id);
    count.set_num(grid.count(Kind(kind.id)));
  }
  if (const pb::Mercenary* guard = findCard(player, player.role().mercenary_dispatch_id())) {
    reply.mutable_beastinfo()->set_beast_id(guard->id());
    reply.mutable_beastinfo()->set_id(guard->mercenary_id());
  }
  auto& state = player.get<pb::state::Fortress>();
  // True once after growth: with 2 screens seen and 3 now, this reply says so, and the next finds
  // 3 seen. A count of 0 means that nothing has been recorded yet, which is not growth.
  reply.set_expand(state.screens_seen() > 0 && grid.screens() > state.screens_seen());
  state.set_screens_seen(grid.screens());
  return reply;
}

defence::onDeploy deploy(Player& player, Grid& grid, const defence::deploy& request) {
  Building& building = place(player, grid, Kind(request.id()), {request.row(), request.column()});
  startWork(player, building);
  return placed<defence::onDeploy>(grid, building);
}

defence::onCancelDeploy cancelDeploy(Player& player, Grid& grid, const defence::cancelDeploy& request) {
  Building& building = buildingOf(grid, request.monster_id());
  // Only a first construction ends in removal. A built one that is being upgraded goes through
  // cancelUpgrade, which keeps it at its level.
  need(!building.isBuilt(), status::UPGRADING_FINISHED);
  cancelWork(player, building);
  defence::onCancelDeploy reply;
  reply.set_monster_id(request.monster_id());
  reply.set_id(building.kind.id);
  // Comes last, because building refers to the entry that this removes.
  grid.remove(Uid{request.monster_id()});
  return reply;
}

void move(Player&, Grid& grid, const defence::updateMonsterPos& request) {
  Building& building = buildingOf(grid, request.monster_id());
  const Cell target{request.row(), request.column()};
  const fortress::Move verdict = grid.checkMove(building, target);
  need(verdict != fortress::Move::screenIsFull, status::DEFENSE_NUM_IN_MAX);
  // A move to where the building already stands succeeds too, so a repeated request does no harm.
  need(verdict == fortress::Move::allowed || verdict == fortress::Move::samePlace, status::CANT_BUID_HERE);
  building.cell = target;
}

void upgrade(Player& player, Grid& grid, const defence::upgrade& request) {
  Building& building = buildingOf(grid, request.monster_id());
  need(!building.isWorking(), status::IN_UPGRADING);
  // Comes before startWork, which reads the row of the next level.
  need(building.level < building.kind.maxLevel(), status::NOT_EXIST_LEVEL);
  startWork(player, building);
}

void cancelUpgrade(Player& player, Grid& grid, const defence::cancelUpgrade& request) {
  Building& building = buildingOf(grid, request.monster_id());
  need(building.isBuilt(), status::PARAM_WRONG);
  cancelWork(player, building);
}

// When the time of the work is already over, both ways to finish it succeed and cost nothing.
defence::onCostComplete costComplete(Player& player, Grid& grid, const defence::costComplete& request) {
  Building& building = buildingOf(grid, request.monster_id());
  if (building.isWorking()) pay(player, "gold", data::time_to_gold(building.remain));
  return finished<defence::onCostComplete>(player, building);
}

defence::onTimeComplete timeComplete(Player& player, Grid& grid, const defence::timeComplete& request) {
  Building& building = buildingOf(grid, request.monster_id());
  // A remain of up to kEarliestFinish is let off; finishWork sets it to 0.
  need(building.remain <= manor::kEarliestFinish, status::BEFORE_TIME);
  return finished<defence::onTimeComplete>(player, building);
}

// Adds to or takes from the stored buildings of a kind and level.
void changeStock(Player& player, Kind kind, int level, int change) {
  auto& items = *player.get<defence::OnQueryRepository>().mutable_items();
  const auto item =
      std::ranges::find_if(items, [&](const auto& one) { return kind == one.id() && one.level() == level; });
  // The entry is taken out and, unless the count is 0, added again at the end. With 2 stored, a
  // change of -1 leaves an entry of 1; with 1 stored, it leaves none. A count below 0 is refused
  // before the list is touched.
  const int count = (item == items.end() ? 0 : item->count()) + change;
  need(count >= 0, status::PARAM_WRONG);
  if (item != items.end()) items.erase(item);
  if (count == 0) return;
  auto& added = *items.Add();
  added.set_id(kind.id);
  added.set_level(level);
  added.set_count(count);
}

defence::OnMoveToRep store(Player& player, Grid& grid, const defence::MoveToRep& request) {
  need(request.screen() >= 1 && request.screen() <= grid.screens(), status::PARAM_WRONG);
  auto reply = success<defence::OnMoveToRep>();
  for (const auto& [uid, building] : grid.buildings()) {
    if (building.cell.screen() != request.screen() || !building.isStorable()) continue;
    changeStock(player, building.kind, building.level, +1);
    reply.add_removed_monster_ids(static_cast<int>(uid));
  }
  // A second loop, because removing buildings while the first one walks over them would disturb
  // its iteration. The reply's list serves as the note of what has to go.
  for (const int uid : reply.removed_monster_ids()) grid.remove(Uid{uid});
  return reply;
}

defence::OnDeployFromRep setUp(Player& player, Grid& grid, const defence::DeployFromRep& request) {
  Building& building = place(player, grid, Kind(request.id()), {request.row(), request.column()});
  // Refuses unless a building of this kind and level is stored, which is what makes the requested
  // level acceptable below. No work starts, so this costs neither jewels nor an action point.
  changeStock(player, building.kind, request.level(), -1);
  building.level = request.level();
  auto reply = placed<defence::OnDeployFromRep>(grid, building);
  reply.set_level(building.level);
  return reply;
}

}  // namespace

void serveDefence() {
  game->onElapsed(runTimers);
  game->answer<defence::get>(get);
  game->answer<defence::QueryRepository>([](Player& player, const defence::QueryRepository&) {
    return player.get<defence::OnQueryRepository>();
  });
  edit<defence::deploy>(deploy);
  edit<defence::cancelDeploy>(cancelDeploy);
  edit<defence::updateMonsterPos>(move);
  edit<defence::upgrade>(upgrade);
  edit<defence::cancelUpgrade>(cancelUpgrade);
  edit<defence::costComplete>(costComplete);
  edit<defence::timeComplete>(timeComplete);
  edit<defence::MoveToRep>(store);
  edit<defence::DeployFromRep>(setUp);
}
