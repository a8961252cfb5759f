/*
 * Checks energy from its two sources, purchase for gold and recovery over time, along with the
 * refusals and the maximum that bound them.
 */
#include "rules.h"

namespace {

using Energy = Rules;

TEST_F(Energy, PurchasesGetDearerAndAreRefusedWhenTheyMustBe) {
  set("role.gold=180 role.energy=0 role.max_energy=1000 role.vip.level=8");
  // The gold left after each purchase: the prices are 50, 50 and 80, and each purchase brings 120
  // energy.
  for (const int left : {130, 80, 0}) {
    ASSERT_EQ(ask("shop.BuyEnergy", ""), status::SUCCESS);
    EXPECT_EQ(wealth(*player, "gold"), left);
  }
  EXPECT_EQ(wealth(*player, "energy"), 360);
  EXPECT_EQ(ask("shop.BuyEnergy", ""), status::NOT_ENOUGH_GOLD);
  set("role.gold=500 role.max_energy=360");
  EXPECT_EQ(ask("shop.BuyEnergy", ""), status::ACCEPT_MAX_ENERGY_LIMIT);
  set("role.energy=0 role.vip.level=0");
  EXPECT_EQ(ask("shop.BuyEnergy", ""), status::BY_ENERGY_TIME_NOT_ENOUGH);
}

TEST_F(Energy, ItComesBackUpToTheMaximumAndASurplusStays) {
  const auto after = [this](int seconds) {
    gameClock->advance(seconds);
    // An empty change is enough to make the game credit the time that has passed.
    game->change([] {});
    return wealth(*player, "energy");
  };
  // Settles the time up to now, so that the count starts at zero for the values set next.
  after(0);
  set("role.energy=247 role.max_energy=250");
  // One point takes 360 seconds, so 359 bring none and one second more brings it.
  EXPECT_EQ(after(359), 247);
  EXPECT_EQ(after(1), 248);
  EXPECT_EQ(after(36000), 250);
  set("role.energy=300");
  EXPECT_EQ(after(3600), 300);
}

}  // namespace
