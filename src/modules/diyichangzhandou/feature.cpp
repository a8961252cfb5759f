/*
 * Registers the first battle's model and controller, model first.
 */
#include "modules/diyichangzhandou/diyichangzhandou_c.h"
#include "modules/diyichangzhandou/diyichangzhandou_m.h"

void makeDiyichangzhandou(Owner& game) {
  game.make<NewbieModel>();
  game.make<NewbieController>();
}
