#pragma once

#include <gmock/gmock.h>

#include "agenda.h"
#include "config/status.h"
#include "data/tables.h"
#include "data/unlock.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "engine/random.h"
#include "game.h"
#include "hero.h"
#include "link.h"
#include "message/codec.h"
#include "money.h"
#include "orders.h"

// The server's rules without its sockets: a new player, and requests that he sends.
class Rules : public testing::Test {
 protected:
  Rules() {
    owner.make<asio::io_context>();
    owner.make<Clock>(Clock::Mode::stepped);
    owner.make<Random>();
    owner.make<Files>(testing::TempDir());
    for (const auto& folder : resourceFolders()) files->addSearchPath(folder);
    files->addSearchPath("server");
    owner.make<data::Tables>();
    owner.make<Codec>();
    owner.make<Agenda>();
    owner.make<ServerOrders>(0, nullptr);
    owner.make<Game>();
    serveNamespaces();
    player = &makeHero(*game->servers[0], "anna", "Anna", 1001);
    player->role().set_guide(0);  // through with the tutorial
    for (const auto& group : data::function_open()) player->role().add_func(group.id);
    client = std::make_unique<ClientConnection>(*game->servers[0],
                                                std::make_shared<Link>(asio::ip::tcp::socket(*io)));
    client->enter(*player);
    player->client = nullptr;  // nothing is pushed
  }

  // Both take fields as the server's orders do: "role.gold=5", or JSON.
  void set(const std::string& fields) { change(player->mirrored(), parseFields(fields)); }
  void logIn() {
    for (const auto& prepare : game->beforeLogin) prepare(*player);
  }
  int ask(const std::string& name, const std::string& fields) {  // the status; the reply is in `reply`
    const auto request = makeMessage(name);
    change(*request, parseFields(fields));
    try {
      const auto answer = game->apply(*client, *request);
      reply = answer ? toJson(*answer) : Json();
      return status::SUCCESS;
    } catch (const Refusal& refusal) {
      return refusal.code;
    }
  }

  Owner owner;
  Player* player = nullptr;
  std::unique_ptr<ClientConnection> client;
  Json reply;
};
