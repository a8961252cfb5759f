/*
 * Has the owner create the shop's model, service and controller, in that order.
 */
#include "modules/shangdian/shangdian_c.h"
#include "modules/shangdian/shangdian_m.h"
#include "modules/shangdian/shangdian_s.h"

void makeShangdian(Owner& game) {
  game.make<ShopModel>();
  game.make<ShopService>();
  game.make<ShopController>();
}
