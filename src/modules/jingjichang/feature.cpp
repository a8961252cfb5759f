/*
 * Makes the arena's model, its service and its controller in that order.
 */
#include "modules/jingjichang/jingjichang_c.h"
#include "modules/jingjichang/jingjichang_m.h"
#include "modules/jingjichang/jingjichang_s.h"

void makeJingjichang(Owner& game) {
  game.make<ColiseumModel>();
  game.make<ArenaService>();
  game.make<ColiseumController>();
}
