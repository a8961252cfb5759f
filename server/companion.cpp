/*
 * Lets a story bring in a second player and wait for him. Inviting makes his hero if needed and
 * opens a port, syncing handles the requests he has sent, and the last order waits for his link to
 * close. All three share one CompanionPort, and an empty answer means that the order can't be
 * answered yet. The game's newest player is put back after each step that could make the companion
 * the newest.
 */
#include "companion.h"

#include <sstream>

#include "center.h"
#include "game.h"
#include "hero.h"
#include "link.h"
#include "orders.h"
#include "states.h"

namespace {

using Answer = std::optional<std::string>;

class CompanionPort {
 public:
  Answer invite(const std::string& rest) {
    std::string nick, state;
    int hero = 0;
    if (!(std::istringstream(rest) >> nick >> hero >> state))
      throw std::runtime_error("companion NICK CLASS STATE");
    GameServer& server = *game->servers[0];
    const auto latest = game->newestPlayer;
    // For a nick that already has a hero, the class and state of the order have no effect.
    if (!server.find(nick)) game->change([&] { applyState(makeHero(server, nick, nick, hero), state); });
    game->newestPlayer = latest;

    // Drops the previous companion, while the acceptor stays, so later invitations name the same
    // port.
    client_.reset();
    if (!acceptor_) {
      acceptor_.emplace(0, [this, &server](std::shared_ptr<Link> link) {
        client_ = std::make_shared<ClientConnection>(server, std::move(link));
      });
    }
    return std::to_string(acceptor_->port()) + " " + center->admit(nick);
  }

  Answer sync(const std::string& bytes) {
    // A closed link passes even with too few bytes, since no more will come and the wait would
    // never end.
    if (!client_ || (client_->link->isOpen() && client_->link->received() < std::stoul(bytes)))
      return std::nullopt;
    const auto latest = game->newestPlayer;
    client_->handle();
    game->newestPlayer = latest;
    return std::to_string(client_->link->sent());
  }

  Answer left(const std::string&) { return client_ && client_->link->isOpen() ? Answer() : "ok"; }

 private:
  std::optional<Acceptor> acceptor_;
  std::shared_ptr<ClientConnection> client_;
};

}  // namespace

void addCompanionOrders() {
  const auto port = std::make_shared<CompanionPort>();
  orders->add("companion", std::bind_front(&CompanionPort::invite, port));
  orders->add("companion-sync", std::bind_front(&CompanionPort::sync, port));
  orders->add("companion-left", std::bind_front(&CompanionPort::left, port));
}
