/*
 * Makes the friends feature's three objects: model, service, then controller.
 */
#include "modules/haoyou/haoyou_c.h"
#include "modules/haoyou/haoyou_m.h"
#include "modules/haoyou/haoyou_s.h"

void makeHaoyou(Owner& game) {
  game.make<FriendModel>();
  game.make<FriendService>();
  game.make<FriendsController>();
}
