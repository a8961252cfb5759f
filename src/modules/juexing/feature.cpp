#include "modules/juexing/juexing_m.h"

void makeJuexing(Owner& game) { game.make<GiantModel>(); }
