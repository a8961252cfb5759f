/*
 * Makes the arena fight's controller, with the game as owner.
 */
#include "engine/the.h"
#include "modules/jingjichangzhandou/jingjichangzhandou_c.h"

void makeJingjichangzhandou(Owner& game) { game.make<ArenaController>(); }
