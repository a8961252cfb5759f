/*
 * Makes the model first, then the service and the controller.
 */
#include "modules/juese/juese_c.h"
#include "modules/juese/juese_m.h"
#include "modules/juese/juese_s.h"

void makeJuese(Owner& game) {
  game.make<RoleModel>();
  game.make<RoleService>();
  game.make<RoleController>();
}
