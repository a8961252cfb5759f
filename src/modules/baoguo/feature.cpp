/*
 * Adds the beast service and then the bag's controller to the game.
 */
#include "modules/baoguo/baoguo_c.h"
#include "modules/baoguo/baoguo_s.h"

void makeBaoguo(Owner& game) {
  game.make<ReslistService>();
  game.make<BagWindowController>();
}
