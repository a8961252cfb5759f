#include <vip.pb.h>

#include "game.h"

void serveVip() {
  game->answer<pb::vip::QueryVipGiftDaily>([](Player& player, const pb::vip::QueryVipGiftDaily&) {
    return player.get<pb::vip::onQueryVipGiftDaily>();
  });
}
