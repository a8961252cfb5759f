#pragma once

#include <functional>
#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "clientconnection.h"
#include "config/status.h"
#include "data/reward.h"
#include "engine/the.h"
#include "gameserver.h"
#include "player.h"

// Thrown by a rule: all that it has changed is undone, and the client gets this status code.
struct Refusal : std::runtime_error {
  explicit Refusal(int code) : std::runtime_error("refused with " + std::to_string(code)), code(code) {}
  int code;
};

inline void need(bool fulfilled, int code) {
  if (!fulfilled) throw Refusal{code};
}

// A reply with the retcode SUCCESS. The caller fills the other fields.
template <class Reply>
Reply success() {
  Reply reply;
  reply.set_retcode(status::SUCCESS);
  return reply;
}

// The rules of all game servers. Each namespace has a file with one function, listed in namespaces.h, that
// says how its requests are answered:
//
//   void serveBag() {
//     game->answer<pb::bag::Use>([](Player& player, const pb::bag::Use& use) {
//       need(data::prop().find(use.prop_id()), status::NOT_EXIST_PRODUCT_ID);
//       pay(player, "gold", 5);
//       return success<pb::bag::OnUse>();
//     });
//   }
//
// Changes of what the client mirrors go out before the reply, and the acknowledgement of a request with an
// opcode after it. A rule that takes a ClientConnection is for those who have not entered yet.
class Game {
 public:
  using Message = google::protobuf::Message;
  using Reply = std::unique_ptr<Message>;  // may be null

  Game();

  template <class Request, class Rule>
  void answer(Rule rule) {
    rules_[Request::descriptor()] = [rule](ClientConnection& client, const Message& message) -> Reply {
      const auto apply = [&]() {
        if constexpr (std::is_invocable_v<const Rule&, ClientConnection&, const Request&>) {
          return rule(client, static_cast<const Request&>(message));
        } else {
          return rule(client.entered(), static_cast<const Request&>(message));
        }
      };
      using Result = decltype(apply());
      if constexpr (std::is_void_v<Result>) {
        apply();
        return nullptr;
      } else {
        return std::make_unique<Result>(apply());
      }
    };
  }

  // A rule for what grows or runs out by itself. It is asked before anything else happens to the player,
  // with the seconds since the last time; those that he was away count too.
  void onElapsed(std::function<void(Player& player, std::int64_t seconds)> rule) {
    onElapsed_.push_back(std::move(rule));
  }

  // A rule for what follows from a change of any kind. It is asked for every player once the client has heard
  // of the change, and sends what it changes itself.
  void afterChange(std::function<void(Player& player)> rule) { afterChange_.push_back(std::move(rule)); }

  // Observes every request that its own rule has accepted, so that one feature can count what happens in
  // others. It runs right after that rule, as a part of the same change. `reply` is null when there is none.
  using Observer = std::function<void(Player& player, const Message& request, const Message* reply)>;
  void onAccepted(Observer observer) { onAccepted_.push_back(std::move(observer)); }

  // Observe what pay() takes, and what give() hands to one of the rewardHandlers.
  std::vector<std::function<void(Player& player, const std::string& currency, std::int64_t amount)>> onPaid;
  std::vector<std::function<void(Player& player, const data::Reward& reward)>> onGiven;

  // Called when a player logs in, before he gets the snapshot, to change what it tells.
  std::vector<std::function<void(Player& player)>> beforeLogin;
  // Called after that, to send him more.
  std::vector<std::function<void(Player& player)>> onLogin;

  // Add what a named state ("veteran") has that is easier computed than written into a file. Called after
  // the state's files have been applied.
  std::vector<std::function<void(Player& player, const std::string& state)>> onState;

  // By the type of a reward that is no currency: gives it to the player.
  std::map<std::string, std::function<void(Player& player, const data::Reward& reward)>> rewardHandlers;

  Reply apply(ClientConnection& client, const Message& request);  // its rule alone; may throw a Refusal
  void handle(ClientConnection& client, const Message& request);  // the same, and sends the replies
  static void refuse(ClientConnection& client, const Message& request, int code);

  // Runs rules, then tells the players who are online what has changed. An error undoes what they did.
  void change(const std::function<void()>& rules);

  // Lets time pass for a player, and copies him for the undo. For an inhabitant that happens only when a rule
  // reads or writes him.
  void beginChange(Player& player);
  void applyAfterChange(Player& player);

  Json save() const;
  void load(const Json& players);
  Json saveShared() const;
  void loadShared(const Json& all);
  // The saved progress on game servers that are missing from the list. It is written back unchanged.
  struct Unlisted {
    Json players = Json::array(), shared = Json::object();
  } unlisted;

  std::vector<std::unique_ptr<GameServer>> servers;
  std::vector<std::shared_ptr<ClientConnection>> clients;  // the newest last
  std::weak_ptr<Player> newestPlayer;                      // who was made or has entered last
  // When set, makes a hero for the next account that comes without one.
  std::function<void(GameServer& server, const std::string& account)> makeNextHero;

 private:
  struct Before {
    std::shared_ptr<Player> player;
    ClientConnection* client;
    Parts parts;
  };

  std::vector<Before>* undo_ = nullptr;  // of the change that runs
  std::unordered_map<const google::protobuf::Descriptor*,
                     std::function<Reply(ClientConnection&, const Message&)>>
      rules_;
  std::vector<std::function<void(Player&, std::int64_t)>> onElapsed_;
  std::vector<std::function<void(Player&)>> afterChange_;
  std::vector<Observer> onAccepted_;
};

inline constexpr The<Game> game;

void serveNamespaces();  // adds the rules of all of them to the game
