#include "modules/meirirenwu/meirirenwu_m.h"

void makeMeirirenwu(Owner& game) { game.make<TaskModel>(); }
