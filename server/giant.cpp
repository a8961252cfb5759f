#include "data/giant.h"

#include <algorithm>
#include <map>

#include "config/status.h"
#include "data/gem.h"
#include "equipment.h"
#include "formula/awakening.h"
#include "game.h"
#include "mercenary.h"

namespace {

// How many of the things that an appraisal counts a piece of equipment has.
int countOn(const pb::Equip& piece, const data::GiantNeed& need) {
  if (need.kind == "equips_quality") return piece.quality() >= need.value;
  if (need.kind == "equips_level") return piece.level() >= need.value;
  if (need.kind == "enchant") return piece.ench_stone_level() >= need.value;
  return static_cast<int>(std::ranges::count_if(piece.holes(), [&](const auto& hole) {
    const auto* gem = data::gem().find(hole.gem_id());
    return gem && gem->level >= need.value;
  }));
}

bool meets(Player& player, const data::GiantNeed& need) {
  if (need.kind == "mercenary") return strongestPower(player) >= need.value;
  int count = 0;
  for (const auto& piece : player.role().hero().equips()) count += countOn(piece, need);
  return count >= need.num;
}

// The grade of each item that has one.
std::map<int, int> gradesOf(Player& player) {
  std::map<int, int> grades;
  for (const int id : player.giant().conditions()) grades[formula::giant_parse_item(id)] = id;
  return grades;
}

// Sent as a snapshot, because no window of the client refreshes on the push of the awakening alone.
void sendSnapshot(Player& player) {
  pb::player::Update snapshot;
  *snapshot.mutable_role() = player.role();
  *snapshot.mutable_giant() = player.giant();
  player.send(snapshot);
}

pb::Stack& shredsOf(Player& player, int id) { return stackOf(*player.giant().mutable_giant_shred(), id); }

// Gives the grades that equipment and cards have earned. A grade once reached is kept.
void appraise(Player& player) {
  auto grades = gradesOf(player);
  bool rose = false;
  for (const auto& row : data::giant_cond()) {
    const int item = formula::giant_parse_item(row.id);
    if ((grades.contains(item) && grades[item] >= row.id) || !meets(player, row.condition)) continue;
    grades[item] = row.id;
    rose = true;
  }
  if (!rose) return;
  player.giant().clear_conditions();
  for (const auto& [item, id] : grades) player.giant().add_conditions(id);
  *player.role().mutable_hero()->mutable_giant_evaluate() = player.giant().conditions();
  sendSnapshot(player);
}

void awaken(Player& player) {
  const int star = player.giant().star();
  const auto* stage = data::giant_base().find(star);
  need(stage && data::giant_base().find(star + 1), status::IN_MAX_LEVEL);
  auto grades = gradesOf(player);
  for (const int id : stage->condition)
    need(grades[formula::giant_parse_item(id)] >= id, status::NOT_FIT_CONDITION);
  pb::Stack& shreds = shredsOf(player, stage->material.id);
  need(shreds.count() >= stage->material.num, status::NOT_ENOUGH_METERIAL);
  shreds.set_count(shreds.count() - stage->material.num);
  player.giant().set_star(star + 1);
  sendSnapshot(player);
}

}  // namespace

void serveGiant() {
  game->rewardHandlers["giant_shred"] = [](Player& player, const data::Reward& reward) {
    need(data::giant_shred().find(reward.id), status::PARAM_WRONG);
    pb::Stack& shreds = shredsOf(player, reward.id);
    shreds.set_count(shreds.count() + reward.cnt);
  };
  game->afterChange(appraise);

  game->answer<pb::giant::Upgrade>([](Player& player, const pb::giant::Upgrade&) { awaken(player); });
  game->answer<pb::giant::Condition>(
      [](Player&, const pb::giant::Condition&) { return pb::giant::onCondition(); });

  // The client gathers the energy during a battle, so the server can't tell whether there was enough.
  game->answer<pb::giant::Transformers>([](Player& player, const pb::giant::Transformers&) {
    player.giant().set_is_giant(1);
    player.giant().set_energy(0);
  });
  game->answer<pb::giant::TransformersEnd>([](Player& player, const pb::giant::TransformersEnd& end) {
    need(player.giant().is_giant() != 0, status::NOT_GIANT);
    player.giant().set_is_giant(0);
    player.giant().set_energy(std::max(end.energy(), 0));
  });
}
