/*
 * Makes the model, the service and the controller, in this order.
 */
#include "modules/zhuangbei/zhuangbei_c.h"
#include "modules/zhuangbei/zhuangbei_m.h"
#include "modules/zhuangbei/zhuangbei_s.h"

void makeZhuangbei(Owner& game) {
  game.make<EquipModel>();
  game.make<EquipService>();
  game.make<EquipController>();
}
