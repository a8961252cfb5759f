#pragma once

#include "battle/fightdata.h"

struct TestConfig;

// Battles that start without a server. Each writes the test player into the live models, in the place of
// whoever is logged in. A missing map is an error.
namespace testinputs {

FightData GetFightInfo(const TestConfig& config);  // its test copy
FightData GetArenaInfo(const TestConfig& config);  // without a rival
FightData GetTestPlunderInfo(const TestConfig& config);

void loadTestPlayer(const TestConfig& config);

}  // namespace testinputs
