/*
 * Makes the model, the service and the controller of the training camp.
 */
#include "modules/jineng/jineng_c.h"
#include "modules/jineng/jineng_m.h"
#include "modules/jineng/jineng_s.h"

void makeJineng(Owner& game) {
  game.make<SkillModel>();
  game.make<SkillService>();
  game.make<SkillController>();
}
