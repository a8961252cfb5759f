#include "modules/zhandou/zhandou_m.h"

void makeZhandou(Owner& game) { game.make<FightModel>(); }
