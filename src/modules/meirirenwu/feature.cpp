/*
 * Makes the model, the service and the controller of the daily tasks.
 */
#include "modules/meirirenwu/meirirenwu_c.h"
#include "modules/meirirenwu/meirirenwu_m.h"
#include "modules/meirirenwu/meirirenwu_s.h"

void makeMeirirenwu(Owner& game) {
  game.make<TaskModel>();
  game.make<TaskService>();
  game.make<TaskController>();
}
