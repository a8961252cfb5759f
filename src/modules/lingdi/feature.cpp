/*
 * Makes the territory's model, service, upgrade flows and controller in the given owner, in that
 * order.
 */
#include "modules/lingdi/lingdi_c.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lingdi/lingdi_s.h"
#include "modules/lingdi/upgradeflows.h"

void makeLingdi(Owner& game) {
  game.make<ManorModel>();
  game.make<ManorService>();
  game.make<UpgradeFlows>();
  game.make<ManorController>();
}
