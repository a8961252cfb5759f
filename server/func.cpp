/*
 * Opens groups of functions for players as soon as their conditions hold. serveFunc() hooks the
 * check in after every change; a group that is due is stored in the player's role and pushed to
 * his client. isOpen() reads only the stored groups and does not test the conditions again.
 */
#include "func.h"

#include <copy.pb.h>
#include <func.pb.h>

#include <algorithm>

#include "data/unlock.h"
#include "game.h"

namespace {

bool hasGroup(Player& player, int group) { return std::ranges::count(player.role().func(), group) > 0; }

bool hasFinished(Player& player, int copy) {
  return std::ranges::any_of(player.get<pb::copy::onGetList>().copylist(),
                             [copy](const auto& one) { return one.copy_id() == copy && one.star() > 0; });
}

// Whoever is through with the tutorial has passed all of its steps.
bool hasReached(Player& player, int step) {
  const int next = player.role().guide();
  return next == 0 || next >= step;
}

bool isDue(Player& player, const data::FunctionOpenRow& group) {
  return hasReached(player, group.guide_step) && player.castleLevel() >= group.manor_level &&
         player.role().hero().level() >= group.role_min_level &&
         (group.finish_copy == 0 || hasFinished(player, group.finish_copy));
}

void openDueGroups(Player& player) {
  for (const auto& group : data::function_open()) {
    // The stored group is tested first, so each one is pushed once and stays open even if a
    // condition later fails.
    if (hasGroup(player, group.id) || !isDue(player, group)) continue;
    player.role().add_func(group.id);
    pb::func::OnOpenFunc push;
    push.set_func(group.id);
    player.send(push);
  }
}

}  // namespace

bool isOpen(Player& player, int function) {
  return std::ranges::any_of(data::function_open(), [&](const auto& group) {
    return std::ranges::count(group.func, function) > 0 && hasGroup(player, group.id);
  });
}

void serveFunc() { game->afterChange(openDueGroups); }
