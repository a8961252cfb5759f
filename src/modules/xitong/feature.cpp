#include "modules/xitong/xitong_s.h"

void makeXitong(Owner& game) { game.make<SystemService>(); }
