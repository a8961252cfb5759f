/*
 * Makes the unlock feature's model, its service and its controller.
 */
#include "modules/jiesuo/jiesuo_c.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/jiesuo/jiesuo_s.h"

void makeJiesuo(Owner& game) {
  game.make<FuncModel>();
  game.make<FuncService>();
  game.make<FuncController>();
}
