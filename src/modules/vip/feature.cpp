#include "modules/vip/vip_s.h"

void makeVip(Owner& game) { game.make<VipService>(); }
