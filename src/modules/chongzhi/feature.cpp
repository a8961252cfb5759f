/*
 * Registers the recharge model, service and controller with the game, model first.
 */
#include "modules/chongzhi/chongzhi_c.h"
#include "modules/chongzhi/chongzhi_m.h"
#include "modules/chongzhi/chongzhi_s.h"

void makeChongzhi(Owner& game) {
  game.make<RechargeModel>();
  game.make<RechargeService>();
  game.make<RechargeController>();
}
