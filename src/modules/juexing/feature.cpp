/*
 * Creates the model first, then the service and the controller.
 */
#include "modules/juexing/juexing_c.h"
#include "modules/juexing/juexing_m.h"
#include "modules/juexing/juexing_s.h"

void makeJuexing(Owner& game) {
  game.make<GiantModel>();
  game.make<GiantService>();
  game.make<GiantController>();
}
