/*
 * Creates the VIP service first, then the controller that calls it.
 */
#include "modules/vip/vip_c.h"
#include "modules/vip/vip_s.h"

void makeVip(Owner& game) {
  game.make<VipService>();
  game.make<VipController>();
}
