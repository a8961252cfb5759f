/*
 * Makes the bag's model, then the service that writes to it.
 */
#include "modules/beibao/beibao_m.h"
#include "modules/beibao/beibao_s.h"

void makeBeibao(Owner& game) {
  game.make<BagModel>();
  game.make<BagService>();
}
