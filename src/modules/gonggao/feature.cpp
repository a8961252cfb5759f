/*
 * Creates the queue of notices, then the controller that empties it.
 */
#include "modules/gonggao/gonggao_c.h"
#include "modules/gonggao/gonggao_m.h"

void makeGonggao(Owner& game) {
  game.make<NoticeModel>();
  game.make<NoticeController>();
}
