#include "modules/lueduo/lueduo_m.h"

void makeLueduo(Owner& game) { game.make<PlunderModel>(); }
