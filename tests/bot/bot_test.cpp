// A sample of what play-copies does in full.
#include <gmock/gmock.h>

#include "bot/advisedhero.h"
#include "bot/copyrun.h"
#include "bot/duel.h"
#include "bot/botworld.h"

namespace {

struct Played : testing::Test, BotWorld {};

TEST_F(Played, DuelsEnd) {
  for (int pair = 0; pair < 16; ++pair) {
    chance->seed(pair);
    EXPECT_TRUE(playDuel(1001 + pair % 4, 1001 + pair / 4)) << pair;
  }
}

}  // namespace
