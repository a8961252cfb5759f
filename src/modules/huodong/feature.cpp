/*
 * Creates the model first, then the three services, and last the controller that works with them
 * all.
 */
#include "modules/huodong/gift_s.h"
#include "modules/huodong/huodong_c.h"
#include "modules/huodong/huodong_m.h"
#include "modules/huodong/huodong_s.h"
#include "modules/huodong/viscosity_s.h"

void makeHuodong(Owner& game) {
  game.make<ViscosityModel>();
  game.make<ViscosityService>();
  game.make<ActivityService>();
  game.make<GiftService>();
  game.make<ActivitiesController>();
}
