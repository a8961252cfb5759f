/*
 * Carries out text orders that steer the running game: they reset servers, make players, change or
 * show their messages and disturb connections. An order reports a mistake by throwing. Those about
 * a player act on the newest one, those about a connection on the last in the list of clients.
 * Where the clock is stepped, Sync also moves the server's time along with the client's, so that
 * both sides go on in a fixed order.
 */
#include "script.h"

#include <sstream>

#include "agenda.h"
#include "center.h"
#include "companion.h"
#include "data/hero.h"
#include "engine/clock.h"
#include "faults.h"
#include "game.h"
#include "hero.h"
#include "journal.h"
#include "launcher.h"
#include "link.h"
#include "orders.h"
#include "states.h"
#include "web.h"

namespace {

// Throws when the newest player is gone, so callers can use the result without a check.
Player& latest() {
  const auto player = game->newestPlayer.lock();
  if (!player) throw std::runtime_error("nobody plays");
  return *player;
}

ClientConnection& newest() {
  if (game->clients.empty()) throw std::runtime_error("nobody is connected");
  return *game->clients.back();
}

void startAfresh(const std::string& rest) {
  expectNothing(rest);
  // The clients leave while their servers still have the players; only then are the servers
  // cleared.
  for (const auto& client : game->clients) client->leave();
  for (const auto& server : game->servers) server->clear();
  game->unlisted = {};
  // Otherwise an earlier "arrive" would still shape the first hero after the reset.
  game->makeNextHero = nullptr;
  center->clear();
  launcher->clear();
  faults->clear();
  journal->clear();
}

void restart(const std::string& pause) {
  // Read before anything closes, so that a pause which can't be read leaves the servers open.
  const double seconds = pause.empty() ? 0 : toNumber(pause);
  for (const auto& server : game->servers) server->close();
  const auto open = [] {
    for (const auto& server : game->servers) server->open();
  };
  if (pause.empty()) {
    open();
  } else {
    // The order returns at once here, and the servers stay closed until the agenda calls open.
    agenda->in(seconds, open);
  }
}

void close(const std::string& after) {
  // The text behind "after ", which is six characters long, goes to the faults as the condition;
  // nothing closes yet.
  if (after.starts_with("after ")) return faults->order(Fault::close, after.substr(6));
  expectNothing(after);
  newest().link->close();
}

int classNamed(const std::string& hero) {
  const int id = static_cast<int>(toNumber(hero));
  if (!data::hero_base().find(id)) throw std::runtime_error("no class " + hero);
  return id;
}

// The account serves as the nick too, and without a class the hero is of class 1001. Going
// straight to makeHero passes by the checks that create makes of a nick.
void makePlayer(const std::string& rest) {
  const auto [account, hero] = cutWord(rest);
  if (account.empty()) throw std::runtime_error("hero ACCOUNT [CLASS]");
  makeHero(*game->servers[0], account, account, hero.empty() ? 1001 : classNamed(hero)).role().set_guide(0);
}

// "arrive CLASS STATE"
void arrive(const std::string& rest) {
  const auto [hero, state] = cutWord(rest);
  // Looked up now only for its exception: a wrong state fails this order and not the client's
  // later query.
  needState(state);
  // Runs at the next role query of an account without a player. The class is resolved here, while
  // the order is read. The nick counts the server's players: with two of them the next is 勇士3.
  game->makeNextHero = [hero = classNamed(hero), state = state](GameServer& server,
                                                                const std::string& account) {
    const std::string nick = "勇士" + std::to_string(server.players.size() + 1);
    applyState(makeHero(server, account, nick, hero), state);
  };
}

void set(const std::string& rest) {
  const auto [first, fields] = cutWord(rest);
  // A first word with "=" or "{" in it is already a field, so the whole rest is read as fields of
  // player.Update. Otherwise the word names the message to change.
  const bool named = first.find_first_of("={") == first.npos;
  Player& player = latest();
  game->change([&, &first = first, &fields = fields] {
    change(player.parts.get(named ? first : "player.Update"), parseFields(named ? fields : rest));
  });
}

// What the newest player has of a message, in the text format of Protocol Buffers.
std::string show(const std::string& name) {
  Player& player = latest();
  game->change([] {});  // time passes for him
  return player.parts.get(name).ShortDebugString();
}

// Sends a made-up message to the newest connection and leaves the player's own data as it is.
void say(const std::string& rest) {
  const auto [name, fields] = cutWord(rest);
  const auto message = makeMessage(name);
  change(*message, parseFields(fields));
  newest().send(*message);
}

void announceMaintenance(const std::string& rest) {
  const auto [seconds, text] = cutWord(rest);
  // Goes through say, with the fields as JSON, so that quotes in the text come out escaped. "60
  // Back soon" gives a remain of 60 and the desc "Back soon".
  say("system.Maintain " + Json{{"remain", static_cast<int>(toNumber(seconds))}, {"desc", text}}.dump());
}

// "sync BYTES TIME": the number of bytes that the client's connection has sent, and the time of its clock in
// milliseconds. Once all of that is handled, tells how many bytes went back and when something is due next.
class Sync {
 public:
  std::optional<std::string> operator()(const std::string& rest) {
    std::size_t bytes = 0;
    std::int64_t time = 0;
    if (!(std::istringstream(rest) >> bytes >> time)) throw std::runtime_error("sync BYTES TIME");
    const Link* const link = game->clients.empty() ? nullptr : game->clients.back()->link.get();
    // An empty result means that bytes are still under way. A closed link can't receive the
    // missing ones, so it isn't waited for. Without any client, a count above 0 waits for the
    // connection to appear.
    if (link ? link->isOpen() && link->received() < bytes : bytes > 0) return std::nullopt;

    // A client that starts again counts from its beginning again, while the server's time goes on.
    if (time > time_) gameClock->advance(static_cast<double>(time - time_) / 1000);
    // Also set when the client's time went back. After 5000, a restarted client with 0 moves
    // nothing, and its next 200 advances the server by 0.2 seconds.
    time_ = time;
    // What fell due by the new time happens before the client's messages are handled. The second
    // run is for what those messages made due at once.
    agenda->run();
    for (const auto& client : game->clients) client->handle();
    agenda->run();

    // Zero stands for nothing due and is passed on as 0. Otherwise the moment is translated to the
    // client's clock: next at 10500, server at 10000 and client at 2000 give 2500.
    const std::int64_t next = agenda->next();
    return std::to_string(link ? link->sent() : 0) + " " +
           std::to_string(next ? next - gameClock->milliseconds() + time : 0) +
           (link && !link->isOpen() ? " closed" : "");
  }

 private:
  std::int64_t time_ = gameClock->milliseconds();
};

}  // namespace

void addScriptOrders() {
  const std::pair<const char*, void (*)(const std::string&)> plain[] = {{"fresh", startAfresh},
                                                                        {"restart", restart},
                                                                        {"close", close},
                                                                        {"hero", makePlayer},
                                                                        {"arrive", arrive},
                                                                        {"set", set},
                                                                        {"say", say},
                                                                        {"kick",
                                                                         [](const std::string& rest) {
                                                                           expectNothing(rest);
                                                                           latest().kick();
                                                                         }},
                                                                        {"maintenance", announceMaintenance}};
  for (const auto& [name, order] : plain) {
    // These orders return nothing, so the wrapper answers "ok"; one that throws doesn't get that
    // far.
    orders->add(name, [order = order](const std::string& rest) {
      order(rest);
      return "ok";
    });
  }
  orders->add("show", show);
  orders->add("web", [](const std::string&) { return std::to_string(web->held()); });
  // Sync advances the clock by hand, which suits only a stepped one.
  if (!gameClock->stepped()) return;
  orders->add("sync", Sync());
  addCompanionOrders();
}
