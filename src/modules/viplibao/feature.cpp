/*
 * Creates the controller that opens the daily VIP gift window.
 */
#include "modules/viplibao/viplibao_c.h"

void makeViplibao(Owner& game) { game.make<VipGiftController>(); }
