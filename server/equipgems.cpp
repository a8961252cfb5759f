/*
 * Mounts gems in the holes of worn equipment, raises mounted ones and fuses loose ones into the
 * next level. Loose gems and runes are counted in stacks, which change through add() and take(),
 * while a mounted gem exists just as an id in its hole. Fusion turns several gems and runes into
 * one gem of the next level, and an upgrade then consumes such a gem from the stack. nextOf()
 * decides for both what the next level is.
 */
#include <equip.pb.h>

#include "config/status.h"
#include "data/equip.h"
#include "data/gem.h"
#include "engine/log.h"
#include "equipment.h"
#include "game.h"
#include "money.h"

namespace {

// The count may be negative, which is how take() removes; a stack that does not exist yet starts
// at 0.
void add(Stacks& stacks, int id, int count) {
  pb::Stack& stack = stackOf(stacks, id);
  stack.set_count(stack.count() + count);
}

// `shortage` is the status to refuse with, so that gems and runes report their own lack. The check
// comes first and keeps a count from falling below 0.
void take(Stacks& stacks, int id, int count, int shortage) {
  need(stackOf(stacks, id).count() >= count, shortage);
  add(stacks, id, -count);
}

Stacks& gemsOf(Player& player) { return *player.role().mutable_gems(); }
Stacks& runesOf(Player& player) { return *player.role().mutable_runes(); }

// Relies on the gems of one type having consecutive ids in order of level. If the following id is
// absent or belongs to another type, the gem is already at its highest level.
const data::GemRow& nextOf(int gem_id) {
  const data::GemRow* gem = data::gem().find(gem_id);
  need(gem, status::NOT_ENOUGH_GEM);
  const data::GemRow* next = data::gem().find(gem_id + 1);
  need(next && next->type == gem->type, status::GEM_IN_MAX);
  return *next;
}

// A hole is listed once it holds a gem, so a null result means that the position is empty.
pb::Equip::Hole* filledHole(pb::Equip& piece, int pos) {
  auto& holes = *piece.mutable_holes();
  const auto hole = std::ranges::find(holes, pos, &pb::Equip::Hole::pos);
  return hole == holes.end() ? nullptr : &*hole;
}

void mount(Player& player, const pb::equip::MosaicGem& request) {
  pb::Equip& piece = wornPiece(player, request.equip_id());
  const data::GemRow* gem = data::gem().find(request.gem_id());
  // New gems enter at level 1; higher levels are reached through upgrade(). The gem must also fit
  // both the position of the hole and the type of the piece.
  need(gem && gem->level == 1 && gem->hole == request.pos() &&
           gem->pos == data::base_equip().find(piece.id())->type,
       status::NOT_ENOUGH_HOLE);
  need(!filledHole(piece, request.pos()), status::HAS_EXISTS_GEM);
  take(gemsOf(player), gem->id, 1, status::NOT_ENOUGH_GEM);
  pb::Equip::Hole& hole = *piece.add_holes();
  hole.set_pos(request.pos());
  hole.set_gem_id(gem->id);
}

// A gem of the next level takes the place of the mounted one, which is used up.
void upgrade(Player& player, const pb::equip::UpgradeGem& request) {
  pb::Equip::Hole* hole = filledHole(wornPiece(player, request.equip_id()), request.pos());
  // The client names the gem it believes to be mounted, so a request based on an outdated view is
  // refused.
  need(hole && hole->gem_id() == request.current_gem_id(), status::NOT_ENOUGH_GEM);
  const data::GemRow& next = nextOf(hole->gem_id());
  // Prices are filed under the level that is being left: going from level 3 to 4 uses row 3.
  const data::GemLevelRow& price = *data::gem_upgrade().find(next.level - 1);
  take(gemsOf(player), next.id, 1, status::NOT_ENOUGH_GEM);
  pay(player, price.type, price.num);
  hole->set_gem_id(next.id);
}

void compose(Player& player, const pb::equip::FusionGem& request) {
  const data::GemRow& product = nextOf(request.gem_id());
  // Runes are numbered by the level of gem they produce, so the id is compared with a level. How
  // many gems and runes are used up is stated in the row of the product.
  need(request.rune_id() == product.level, status::NOT_ENOUGH_RUNE);
  take(gemsOf(player), request.gem_id(), product.gem_num, status::NOT_ENOUGH_GEM);
  take(runesOf(player), request.rune_id(), product.rune_num, status::NOT_ENOUGH_RUNE);
  add(gemsOf(player), product.id, 1);
}

}  // namespace

// Adds an empty stack when there is none for this id, so even a mere look at the count can
// lengthen the list.
pb::Stack& stackOf(Stacks& stacks, int id) {
  const auto found = std::ranges::find(stacks, id, &pb::Stack::id);
  if (found != stacks.end()) return *found;
  pb::Stack& stack = *stacks.Add();
  stack.set_id(id);
  return stack;
}

// Rewards are checked against the tables before they are added, because add() would open a stack
// for any id.
void serveGems() {
  game->rewardHandlers["gem"] = [](Player& player, const data::Reward& reward) {
    if (!data::gem().find(reward.id)) return logLine("there is no gem " + std::to_string(reward.id));
    add(gemsOf(player), reward.id, reward.cnt);
  };
  game->rewardHandlers["rune"] = [](Player& player, const data::Reward& reward) {
    if (!data::rune().find(reward.id)) return logLine("there is no recipe " + std::to_string(reward.id));
    add(runesOf(player), reward.id, reward.cnt);
  };
  game->answer<pb::equip::MosaicGem>(mount);
  game->answer<pb::equip::UpgradeGem>(upgrade);
  game->answer<pb::equip::FusionGem>(compose);
}
