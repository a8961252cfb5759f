#include "modules/chongzhi/chongzhi_m.h"

void makeChongzhi(Owner& game) { game.make<RechargeModel>(); }
