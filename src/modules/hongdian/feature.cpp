/*
 * Creates the model first, then the service and the controller whose events fill it.
 */
#include "modules/hongdian/hongdian_c.h"
#include "modules/hongdian/hongdian_m.h"
#include "modules/hongdian/hongdian_s.h"

void makeHongdian(Owner& game) {
  game.make<RedpointModel>();
  game.make<RedpointService>();
  game.make<RedpointController>();
}
