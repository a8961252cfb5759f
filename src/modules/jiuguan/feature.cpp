/*
 * Makes the tavern's model, service and controller, owned by the game.
 */
#include "modules/jiuguan/jiuguan_c.h"
#include "modules/jiuguan/jiuguan_m.h"
#include "modules/jiuguan/jiuguan_s.h"

void makeJiuguan(Owner& game) {
  game.make<PumpModel>();
  game.make<PumpService>();
  game.make<TavernController>();
}
