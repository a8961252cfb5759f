/*
 * Keeps the players and inhabitants of one game server and accepts connections at its port. Each
 * accepted link becomes a client in the list that all servers share in `game`, so close() picks
 * out its own. Players are added by account; inhabitants come from a table and are made when a
 * search first needs them, after which the same object is returned until clear().
 */
#include "gameserver.h"

#include <algorithm>

#include "data/tables.h"
#include "engine/clock.h"
#include "game.h"
#include "inhabitants.h"
#include "link.h"

static void read(data::Cells& in, ServerRow& row) {
  in("id", row.id)("title", row.title)("flow", row.flow)("closed", row.closed, false);
  in("content", row.content, "")("allow", row.allow, {});
}

const data::Table<ServerRow>& server_list() { return data::tables->get<ServerRow>("server_list"); }

bool ServerRow::admits(const std::string& account) const {
  // The list counts only with flow "4"; with another value everybody is admitted here.
  return flow != "4" || std::find(allow.begin(), allow.end(), account) != allow.end();
}

GameServer::GameServer(const ServerRow& row)
    : row(row), acceptor_(std::make_unique<Acceptor>(0, [this](std::shared_ptr<Link> link) {
        // Closed connections are swept out here, when the next one arrives at whichever server.
        std::erase_if(game->clients, [](const auto& client) { return !client->link->isOpen(); });
        game->clients.push_back(std::make_shared<ClientConnection>(*this, std::move(link)));
      })) {
  if (row.closed) acceptor_->close();
}

GameServer::~GameServer() = default;

int GameServer::port() const { return acceptor_->port(); }

void GameServer::open() {
  if (!row.closed) acceptor_->open();
}

void GameServer::close() {
  acceptor_->close();
  for (const auto& client : game->clients) {
    if (&client->server != this) continue;
    // The player leaves before the link closes. The client itself stays in the list for now, since
    // erasing it here would upset the loop.
    client->leave();
    client->link->close();
  }
}

Player* GameServer::find(const std::string& account) {
  const auto player = players.find(account);
  return player == players.end() ? nullptr : player->second.get();
}

Player* GameServer::named(const std::string& nick) {
  const auto player = std::find_if(players.begin(), players.end(), [&nick](const auto& entry) {
    return entry.second->role().nick() == nick;
  });
  if (player != players.end()) return player->second.get();
  const auto& rows = inhabitant_list().rows();
  const auto inhabitant = std::ranges::find(rows, nick, &InhabitantRow::nick);
  return inhabitant == rows.end() ? nullptr : withId(inhabitant->id);
}

Player* GameServer::withId(int id) {
  for (const auto& [account, player] : players) {
    if (player->id == id) return player.get();
  }
  const InhabitantRow* inhabitant = inhabitant_list().find(id);
  if (!inhabitant) return nullptr;
  if (!inhabitants.contains(id)) inhabitants.emplace(id, makeInhabitant(*this, *inhabitant));
  return inhabitants.at(id).get();
}

std::vector<Player*> GameServer::everybody() {
  std::vector<Player*> all;
  for (const auto& [account, player] : players) all.push_back(player.get());
  for (const InhabitantRow& inhabitant : inhabitant_list()) all.push_back(withId(inhabitant.id));
  return all;
}

void GameServer::clear() {
  players.clear();
  inhabitants.clear();
  shared = Parts();
}

Player& GameServer::add(const std::string& account) {
  // Counts the players before the new one is inserted: server 3 with 4 players gives 30005. Ids
  // stay distinct as long as players are removed only all at once, as in clear(), and number no
  // more than 10,000.
  const int id = row.id * 10'000 + static_cast<int>(players.size()) + 1;
  auto& player = players[account];
  player = std::make_shared<Player>(*this, account, id);
  player->seen = gameClock->seconds();
  game->newestPlayer = player;
  return *player;
}
