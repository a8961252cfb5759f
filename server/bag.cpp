/*
 * Keeps each player's props as one stack per id. giveProp and payProp change the counts without
 * telling the client; tellChangedCounts later compares each stack with the count that was last
 * told and pushes those that differ. useProp puts the new count into its own reply and marks it as
 * told, so that it isn't pushed again.
 */
#include "bag.h"

#include <bag.pb.h>
#include <bag_state.pb.h>

#include "config/status.h"
#include "data/prop.h"
#include "game.h"
#include "money.h"

namespace {

// Finds the stack of a prop or adds an empty one, and refuses ids that the table doesn't have. The
// reference points into the player's bag, so changes to it are kept.
pb::bag::Prop& stackOf(Player& player, int prop) {
  need(data::prop().find(prop), status::NOT_EXIST_PRODUCT_ID);
  auto& bag = player.get<pb::bag::OnGet>();
  for (auto& stack : *bag.mutable_items()) {
    if (stack.id() == prop) return stack;
  }
  auto& stack = *bag.add_items();
  stack.set_id(prop);
  stack.set_num(0);
  return stack;
}

// True if the client did not know this count yet.
bool markTold(Player& player, const pb::bag::Prop& stack) {
  // exchange stores the new count and returns the one told before. For an id never told that is 0,
  // so a new stack that is still empty isn't reported.
  return std::exchange((*player.get<pb::state::Bag>().mutable_told())[stack.id()], stack.num()) !=
         stack.num();
}

void tellChangedCounts(Player& player) {
  pb::bag::Update push;
  for (const auto& stack : player.get<pb::bag::OnGet>().items()) {
    if (markTold(player, stack)) *push.add_items() = stack;
  }
  if (push.items_size() > 0) player.send(push);
}

pb::bag::OnUse useProp(Player& player, const pb::bag::Use& use) {
  const auto* row = data::prop().find(use.prop_id());
  need(row && row->used_direct, status::NOT_EXIST_PRODUCT_ID);
  // payProp would accept a count of 0, so it is refused here.
  need(use.use_num() > 0, status::FAIL);
  // Comes before the rewards, so that a player with too few props is refused and gets nothing.
  // Three uses of a prop worth 50 then give 150 at once.
  payProp(player, row->id, use.use_num());
  for (const auto& reward : row->reward)
    give(player, data::Reward{.type = reward.type, .cnt = reward.num * use.use_num()});

  auto reply = success<pb::bag::OnUse>();
  *reply.mutable_item() = stackOf(player, row->id);
  markTold(player, reply.item());  // the client tells from the count that it had how many were used
  return reply;
}

}  // namespace

// Only searches and doesn't add a stack, unlike stackOf.
int propCount(Player& player, int prop) {
  for (const auto& stack : player.get<pb::bag::OnGet>().items()) {
    if (stack.id() == prop) return stack.num();
  }
  return 0;
}

void giveProp(Player& player, int prop, int count) {
  auto& stack = stackOf(player, prop);
  // payProp passes a negative count. A stack that falls to 0 stays in the bag, which is how the
  // client learns that it is empty.
  stack.set_num(stack.num() + count);
}

void payProp(Player& player, int prop, int count) {
  // A negative count must be refused, because giveProp would turn it into a gain.
  need(count >= 0 && propCount(player, prop) >= count, status::FAIL);
  giveProp(player, prop, -count);
}

void serveBag() {
  game->answer<pb::bag::Get>(
      [](Player& player, const pb::bag::Get&) { return player.get<pb::bag::OnGet>(); });
  game->answer<pb::bag::Use>(useProp);
  game->afterChange(tellChangedCounts);
  game->rewardHandlers["prop"] = [](Player& player, const data::Reward& reward) {
    giveProp(player, reward.id, reward.cnt);
  };
}
