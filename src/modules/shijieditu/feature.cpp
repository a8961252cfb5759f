/*
 * Makes the world map's model, then its controller, for the game.
 */
#include "modules/shijieditu/shijieditu_c.h"
#include "modules/shijieditu/shijieditu_m.h"

void makeShijieditu(Owner& game) {
  game.make<WorldmapModel>();
  game.make<WorldmapController>();
}
