#include "modules/jingjichang/jingjichang_m.h"

void makeJingjichang(Owner& game) { game.make<ColiseumModel>(); }
