#include "modules/fuben/fuben_m.h"
#include "modules/fuben/fuben_s.h"

void makeFuben(Owner& game) {
  game.make<CopyModel>();
  game.make<CopyService>();
  game.make<DeployService>();
}
