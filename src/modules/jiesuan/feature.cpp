/*
 * Makes the model before the controller, whose event handlers use it.
 */
#include "modules/jiesuan/jiesuan_c.h"
#include "modules/jiesuan/jiesuan_m.h"

void makeJiesuan(Owner& game) {
  game.make<SettlementModel>();
  game.make<SettlementController>();
}
