#include "modules/shijieditu/shijieditu_m.h"

void makeShijieditu(Owner& game) { game.make<WorldmapModel>(); }
