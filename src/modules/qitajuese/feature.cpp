/*
 * Has the owner create the model, the service and the controller, in that order.
 */
#include "modules/qitajuese/qitajuese_c.h"
#include "modules/qitajuese/xinxi_m.h"
#include "modules/qitajuese/xinxi_s.h"

void makeQitajuese(Owner& game) {
  game.make<ViewModel>();
  game.make<ViewService>();
  game.make<ViewerController>();
}
