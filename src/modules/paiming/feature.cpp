/*
 * Creates the service of the rankings, then their controller.
 */
#include "modules/paiming/paiming_c.h"
#include "modules/paiming/paiming_s.h"

void makePaiming(Owner& game) {
  game.make<RankService>();
  game.make<RankController>();
}
