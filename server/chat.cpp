#include "chat.h"

#include <chat.pb.h>

#include "game.h"
#include "orders.h"

void announce(const std::string& text) {
  pb::chat::SystemNotice notice;
  notice.set_display_type(0);
  notice.set_content(text);
  for (const auto& server : game->servers) {
    for (const auto& [account, player] : server->players) player->send(notice);
  }
}

void serveChat() {
  orders->add("announce", [](const std::string& text) {
    announce(text);
    return "ok";
  });
}
