#include <copy.pb.h>

#include "game.h"

void serveCopy() {
  game->answer<pb::copy::getList>(
      [](Player& player, const pb::copy::getList&) { return player.get<pb::copy::onGetList>(); });
}
