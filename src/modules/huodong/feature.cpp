#include "modules/huodong/huodong_m.h"
#include "modules/huodong/huodong_s.h"

void makeHuodong(Owner& game) {
  game.make<ViscosityModel>();
  game.make<ActivityService>();
}
