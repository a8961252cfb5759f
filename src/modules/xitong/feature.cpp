/*
 * Creates the system service first, then the system controller.
 */
#include "modules/xitong/xitong_c.h"
#include "modules/xitong/xitong_s.h"

void makeXitong(Owner& game) {
  game.make<SystemService>();
  game.make<SystemController>();
}
