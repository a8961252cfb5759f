/*
 * Makes the model, services and controllers of the copies, the model before those that use it.
 */
#include "modules/fuben/fuben_c.h"
#include "modules/fuben/fuben_m.h"
#include "modules/fuben/fuben_s.h"
#include "modules/fuben/sweep_c.h"

void makeFuben(Owner& game) {
  game.make<CopyModel>();
  game.make<CopyService>();
  game.make<DeployService>();
  game.make<CopyController>();
  game.make<SweepController>();
}
