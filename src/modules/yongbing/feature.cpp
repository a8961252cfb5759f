/*
 * Makes the card model first, then the service and the controller, in the given owner.
 */
#include "modules/yongbing/yongbing_c.h"
#include "modules/yongbing/yongbing_m.h"
#include "modules/yongbing/yongbing_s.h"

void makeYongbing(Owner& game) {
  game.make<MercenaryModel>();
  game.make<MercenaryService>();
  game.make<MercenaryController>();
}
