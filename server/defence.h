#pragma once

#include <common.pb.h>

#include <cstdint>

#include "formula/fortress.h"
#include "player.h"

using WireBuildings = google::protobuf::RepeatedPtrField<pb::Building>;

// A player's fortress, with a treasure box on each of its screens.
fortress::Grid fortressOf(Player& player);
void setFortress(Player& player, const fortress::Grid& grid);
fortress::Uid newBuildingUid(Player& player);  // that no building of the player has had
bool useUpTrap(Player& player, int uid);  // a raider has set it off; false if the player has no such trap

// A finished fortress that keeps all rules of that castle level. The same seed gives the same one.
fortress::Grid designFortress(int castleLevel, std::uint64_t seed);

//   *reply.mutable_defenceinfo() = toWire(fortressOf(rival));
WireBuildings toWire(const fortress::Grid& grid);
