#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "data/table.h"
#include "player.h"

class Acceptor;

// A game server as the center server lists it.
struct ServerRow {
  int id = 0;
  std::string title;
  std::string flow;                // "1" free, "2" full: nobody new, "3" busy, "4" in maintenance
  bool closed = false;             // nothing answers at its port
  std::string content;             // the text for players who may not enter during the maintenance
  std::vector<std::string> allow;  // accounts that may enter

  bool admits(const std::string& account) const;
};

const data::Table<ServerRow>& server_list();

// One of the game servers, with its port and its players.
class GameServer {
 public:
  explicit GameServer(const ServerRow& row);
  ~GameServer();

  const ServerRow& row;

  int port() const;
  void open();
  void close();  // and with it every connection

  Player* find(const std::string& account);
  Player& add(const std::string& account);
  void clear();

  // These know the inhabitants too. Null when there is no such player.
  Player* named(const std::string& nick);
  Player* withId(int id);
  std::vector<Player*> everybody();

  std::map<std::string, std::shared_ptr<Player>> players;  // by account
  std::map<int, std::shared_ptr<Player>> inhabitants;      // by id; only those who have been needed so far
  Parts shared;  // what belongs to no single player; kept and undone as a player's parts are

 private:
  std::unique_ptr<Acceptor> acceptor_;
};
