#pragma once

#include <player.pb.h>

#include <string>

// What the client's models hold of the player's snapshot, written down as the server would tell it.
pb::player::Update heldByModels();

// Where the two differ, a line each; empty if nowhere. What is absent counts as 0, the order of a list
// doesn't count, and times may be some seconds apart.
std::string differences(const pb::player::Update& server, const pb::player::Update& client);
