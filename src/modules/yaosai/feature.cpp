/*
 * Makes the fortress's model, its service and then its two controllers for the game.
 */
#include "modules/yaosai/spare/beast_c.h"
#include "modules/yaosai/yaosai_c.h"
#include "modules/yaosai/yaosai_m.h"
#include "modules/yaosai/yaosai_s.h"

void makeYaosai(Owner& game) {
  game.make<DefenceModel>();
  game.make<DefenceService>();
  game.make<DefenceController>();
  game.make<BeastController>();
}
