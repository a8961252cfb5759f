#pragma once

#include <copy.pb.h>
#include <copy_state.pb.h>

#include <set>

#include "data/copy.h"
#include "player.h"

// The player's progress through the copies. copy.start checks, charges and fills pb::state::CopyRun.

int starsOf(Player& player, int copy);
int recordLevel(Player& player);  // the highest normal copy won; 1000 for none

// What today's limits still allow.
namespace copy {
int challengesLeft(Player& player, int kind);  // 0 for normal copies, which need none
int explorationsLeft(Player& player);
}  // namespace copy

struct CopyWin {
  std::set<int> conditions;  // those of the stars that were met, 1 to 3
  int normalCards = 0, specialCards = 0;
};

// Records a win, uses up a challenge, and gives the experience, the exploit and a number of cards of the
// copy's box. The caller has checked the win, and adds the time to the reply.
pb::copy::onUpdateResult winCopy(Player& player, const data::CopyRow& copy, const CopyWin& win);
