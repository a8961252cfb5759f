#include "modules/haoyou/haoyou_c.h"
#include "modules/haoyou/haoyou_m.h"

void makeHaoyou(Owner& game) {
  game.make<FriendModel>();
  game.make<FriendsController>();
}
