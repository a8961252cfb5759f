/*
 * Creates the model, then the service, then the controller of the raids.
 */
#include "modules/lueduo/lueduo_c.h"
#include "modules/lueduo/lueduo_m.h"
#include "modules/lueduo/lueduo_s.h"

void makeLueduo(Owner& game) {
  game.make<PlunderModel>();
  game.make<PlunderService>();
  game.make<PlunderController>();
}
