#pragma once

#include <plunder.pb.h>
#include <plunder_state.pb.h>

#include <cstdint>

#include "config/codes.h"
#include "player.h"

// What the files of the namespace "plunder" need of each other.
namespace plunder {

using Match = pb::state::PlunderMatch;

enum Tech { kQuick = 201, kBlood, kDefence, kCrazy };
double effectOf(Player& player, Tech tech);  // 0 until he has researched it

inline pb::player::Update::Plunder& plunderOf(Player& player) { return *player.mirrored().mutable_plunder(); }
inline int shieldOf(Player& player) { return player.role().protected_().remain(); }  // seconds
revenge_code::Code obstacleOf(Player& rival);                                        // to a raid on him

// What a raid of one on the other can bring and cost.
Match termsOf(Player& raider, Player& rival);

struct Outcome {
  int stars = 0;
  double share = 0;  // of the loot, from 0 to 1
  std::int64_t at = 0;
};

// Moves loot and score, shields the loser, and writes both reports. Answers what the raider got.
pb::plunder::onOver settle(Player& raider, Player& rival, const Match& match, const Outcome& outcome);

void endUnfinishedRaid(Player& player);  // as lost

void tellOfRaids(Player& player, bool atOnce);  // about the raids on him that he has not been told of

}  // namespace plunder
