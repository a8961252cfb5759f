/*
 * Gives the game its fight model, then the fight controller.
 */
#include "modules/zhandou/zhandou_c.h"
#include "modules/zhandou/zhandou_m.h"

void makeZhandou(Owner& game) {
  game.make<FightModel>();
  game.make<FightController>();
}
