#include "modules/lingdi/lingdi_m.h"
#include "modules/lingdi/lingdi_s.h"

void makeLingdi(Owner& game) {
  game.make<ManorModel>();
  game.make<ManorService>();
}
