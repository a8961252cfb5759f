/*
 * Passes chat lines between the players of a server and shows notices to the players of all
 * servers. A world line is built once, kept in the server's shared data and sent to everyone
 * there; a private line goes straight to a hearer who is online and otherwise waits in his own
 * state. At login, catchUp() delivers both kinds from where they were kept.
 */
#include "chat.h"

#include <chat.pb.h>
#include <social_state.pb.h>

#include "config/rules.h"
#include "config/status.h"
#include "engine/utf8.h"
#include "game.h"
#include "orders.h"

namespace {

// Holds for the server's world lines and for each player's unheard lines separately.
constexpr int kKeptLines = 20;  // for those who log in later

template <class Line>
Line lineOf(Player& speaker, const std::string& content) {
  need(!content.empty() && characters(content).size() <= kLongestChatLine, status::PARAM_WRONG);
  Line line;
  line.set_from(speaker.id);
  line.set_nick(speaker.role().nick());
  line.set_level(speaker.role().hero().level());
  line.set_content(content);
  return line;
}

template <class Line>
void keep(google::protobuf::RepeatedPtrField<Line>& lines, const Line& line) {
  // Room is made before the line is added, so the 21st pushes out the oldest. The test is for
  // equality, so the limit holds only while lines are added through here.
  if (lines.size() == kKeptLines) lines.DeleteSubrange(0, 1);
  *lines.Add() = line;
}

void sayToAll(Player& player, const pb::chat::SayAll& say) {
  const auto line = lineOf<pb::chat::onSayAll>(player, say.content());
  keep(*player.server.shared.get<pb::chat::onLoginSayAll>().mutable_info(), line);
  for (const auto& [account, hearer] : player.server.players) hearer->send(line);
}

void sayToOne(Player& player, const pb::chat::SayOne& say) {
  Player* const hearer = player.server.withId(say.to());
  need(hearer, status::FRIEND_NOT_FOUND);
  const auto line = lineOf<pb::chat::onSayOne>(player, say.content());
  if (hearer->isOnline()) {
    hearer->send(line);
  } else {
    keep(*hearer->get<pb::state::Chat>().mutable_unheard(), line);
  }
}

// The world lines stay and come again at each login, while the unheard ones are cleared once sent,
// so that they come only once.
void catchUp(Player& player) {
  const auto& world = player.server.shared.get<pb::chat::onLoginSayAll>();
  if (world.info_size() > 0) player.send(world);
  for (const auto& line : player.get<pb::state::Chat>().unheard()) player.send(line);
  player.get<pb::state::Chat>().clear_unheard();
}

}  // namespace

void announce(const std::string& text) {
  pb::chat::SystemNotice notice;
  notice.set_display_type(0);
  notice.set_content(text);
  for (const auto& server : game->servers) {
    for (const auto& [account, player] : server->players) player->send(notice);
  }
}

void serveChat() {
  game->answer<pb::chat::SayAll>(sayToAll);
  game->answer<pb::chat::SayOne>(sayToOne);
  game->onLogin.emplace_back(catchUp);
  orders->add("announce", [](const std::string& text) {
    announce(text);
    return "ok";
  });
}
