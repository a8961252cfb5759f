#pragma once

#include <common.pb.h>

#include <algorithm>
#include <optional>

#include "player.h"

// What the rules of equipment, gems and enchanting share. Rewards of the types "equip", "gem", "rune",
// "enchanting" and "enchant_stone" are given with give() of money.h.

// Gems, recipes and shreds are counted. A stack that is used up stays with a count of 0, because a push
// cannot say that one is gone.
using Stacks = google::protobuf::RepeatedPtrField<pb::Stack>;
pb::Stack& stackOf(Stacks& stacks, int id);

pb::Equip& wornPiece(Player& player, int equip_id);  // refuses when he wears none of that kind

void serveGems();
void serveEnchanting();

// The pieces and the stones of the bag are lists of messages with an id each.

template <class List>
auto& addToBag(List& list) {
  int last = 0;
  for (const auto& item : list) last = std::max(last, item.id());
  auto& item = *list.Add();
  item.set_id(last + 1);
  item.set_ischeck(0);
  return item;
}

template <class List>
std::optional<typename List::value_type> takeFromBag(List& list, int id) {
  const auto found = std::ranges::find(list, id, &List::value_type::id);
  if (found == list.end()) return {};
  auto item = *found;
  list.erase(found);
  return item;
}

template <class List>
void markSeen(List& list, int id) {
  for (auto& item : list)
    if (item.id() == id) item.set_ischeck(1);
}
