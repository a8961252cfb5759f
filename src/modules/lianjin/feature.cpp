/*
 * Creates alchemy's model, then its service, then its controller, within game.
 */
#include "modules/lianjin/lianjin_c.h"
#include "modules/lianjin/lianjin_m.h"
#include "modules/lianjin/lianjin_s.h"

void makeLianjin(Owner& game) {
  game.make<ExchangeModel>();
  game.make<ExchangeService>();
  game.make<ExchangeController>();
}
