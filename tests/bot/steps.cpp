/*
 * Plays the fights that a hero of given levels meets and prints how often he wins, how long it
 * takes and what it costs him. One Challenger serves the whole run as the player in whose name
 * rivals are asked for; for each level a Steps first gives him that level's hero, then plays
 * copies, raids and duels. The three kinds of fight reduce their results to an Outcome, so one
 * routine counts and prints them. A single kind of fight without a win makes the program fail.
 */
#include <arena.pb.h>
#include <plunder.pb.h>
#include <plunder_state.pb.h>

#include <asio.hpp>
#include <iostream>

#include "agenda.h"
#include "bot/advisedhero.h"
#include "bot/botworld.h"
#include "bot/copyrun.h"
#include "bot/duel.h"
#include "bot/least.h"
#include "bot/newcomer.h"
#include "bot/raidrun.h"
#include "data/territory.h"
#include "data/unlock.h"
#include "game.h"
#include "hero.h"
#include "link.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/yongbing/yongbing_m.h"
#include "modules/zhandou/shared/fightbuilders.h"
#include "orders.h"
#include "zarn/format.h"

namespace {

constexpr int kFirstHero = 1001, kHeroes = 4;

// The last copies of a kind that a hero of that level finds open.
std::vector<const data::CopyRow*> newestCopies(int kind, int level, std::size_t count) {
  std::vector<const data::CopyRow*> copies;
  for (const data::CopyRow& copy : data::copy_config())
    if (copy.copy_type == kind && copy.chapter_id > 0 && copy.open_level <= level) copies.push_back(&copy);
  // Cuts from the front, so the rows that stand last in the table remain: of 7 matches and a count
  // of 4, the first 3 go. With fewer matches than the count, all stay.
  if (copies.size() > count) copies.erase(copies.begin(), copies.end() - count);
  return copies;
}

// The regular player's mercenary.
void hireFor(int level) {
  pb::Mercenary card;
  card.set_id(1);
  card.set_mercenary_id(1017);
  // One star for each 7 levels above 10: level 20 gives 1, level 30 gives 2, level 45 gives 5. The
  // clamp keeps level 60, which would give 7, at 5, and levels below 10 at 0.
  card.set_star(std::clamp((level - 10) / 7, 0, 5));
  card.set_hp_aptitude(80);
  card.set_attack_aptitude(88);
  card.set_defence_aptitude(88);
  hire(card, level);
}

// A player of the local server, which finds rivals for him.
class Challenger {
 public:
  Challenger()
      : player_(makeHero(*game->servers[0], "challenger", "", kFirstHero)),
        client_(std::make_shared<ClientConnection>(*game->servers[0],
                                                   std::make_shared<Link>(asio::ip::tcp::socket(*io)))) {
    client_->enter(player_);
    player_.client = nullptr;  // nothing is pushed
    player_.role().set_guide(0);
    for (const auto& group : data::function_open()) player_.role().add_func(group.id);
  }

  // The arena has him where his power belongs.
  void become(const pb::Hero& hero) {
    *player_.role().mutable_hero() = hero;
    // A later row overwrites an earlier one, so the last castle in the table that this level
    // allows is the one he gets. If no row fits, the town keeps the level it had.
    for (const data::ManorLevel& castle : data::manor_levels("town"))
      if (castle.role_level <= hero.level()) player_.manor().mutable_town()->set_level(castle.id);
    // Measured after the hero and the castle are set. The rank is one more than the number of
    // stronger inhabitants: with 3 above him he is fourth, and equals do not push him down.
    const int power = powerOf(player_);
    player_.role().set_arena_rank(
        1 + static_cast<int>(std::ranges::count_if(player_.server.everybody(), [&](Player* other) {
          return other->isInhabitant() && powerOf(*other) > power;
        })));
  }

  // Tokens and jewels are filled up before each request, because the same player asks for a
  // fortress raid after raid.
  PlunderTarget fortress() {
    constexpr int kEnough = 1'000'000;
    player_.get<pb::state::Plunder>().set_tokens(kEnough);
    player_.manor().mutable_town()->set_jewel(kEnough);
    return PlunderTarget::of(ask<pb::plunder::onMatch>(pb::plunder::match()));
  }
  // Walks through the offered rivals turn by turn and starts again at the end: with 5 of them,
  // turn 7 takes the one at index 2. The offer must not be empty. It is held as a copy, since the
  // reply it comes from lives no longer than its line.
  pb::Hero opponent(int turn) {
    const auto offer = ask<pb::arena::onOpenMainWindow>(pb::arena::openMainWindow()).near_me_rank();
    return player_.server.withId(offer[turn % offer.size()].role_id())->role().hero();
  }

 private:
  template <class Reply>
  Reply ask(const google::protobuf::Message& request) {
    // The game handles the request directly, with no message sent over the link. A reply of
    // another type than the expected one throws std::bad_cast.
    return dynamic_cast<const Reply&>(*game->apply(*client_, request));
  }

  Player& player_;
  const std::shared_ptr<ClientConnection> client_;
};

struct Outcome {
  bool won = false;
  double seconds = 0, health = 0;
};

class Steps {
 public:
  Steps(Challenger& challenger, int level, bool least)
      : challenger_(challenger),
        level_(level),
        power_(heroWith(regularHero(kFirstHero, level))->power),
        findsLeast_(least) {}

  // False when one of the fights is hopeless.
  bool show() {
    // Must come before the fights, as the raids and duels ask for rivals in the name of this
    // player.
    challenger_.become(regularHero(kFirstHero, level_));
    std::cout << zarn::format("level %d, power %.0f\n", level_, power_);
    showCopies("normal", data::kNormalCopy, 4);
    showCopies("elite", data::kEliteCopy, 2);
    showCopies("devil", data::kDevilCopy, 1);
    showCopies("reward", data::kRewardCopy, 1);
    show("raids", [this](int, const Hero& hero) -> Outcome {
      const RaidRun run = playRaid(challenger_.fortress(), hero);
      return {run.stars > 0, run.seconds, run.health};
    });
    show("duels", [this](int turn, const Hero& hero) -> Outcome {
      const DuelResult duel = playDuel(*hero, *heroWith(challenger_.opponent(turn)));
      return {duel.won, duel.seconds, duel.health};
    });
    return !isHopeless_;
  }

 private:
  using Hero = std::shared_ptr<Vo_Juese_Class>;
  using Fight = std::function<Outcome(int turn, const Hero& hero)>;

  void showCopies(const std::string& name, data::CopyKind kind, std::size_t count) {
    for (const data::CopyRow* copy : newestCopies(kind, level_, count)) {
      show(zarn::format("%s %d", name, copy->id), [&](int, const Hero& hero) -> Outcome {
        // Hired again before each play, so no fight begins with what the one before left of the
        // mercenary.
        hireFor(level_);
        const CopyResult result = playCopy(*copy, hero);
        return {result.ending == CopyResult::won, result.seconds, result.health};
      });
    }
  }

  void show(const std::string& name, const Fight& fight) {
    constexpr int kFights = 12;
    // The seed and the hero depend on the turn alone. A turn played again at another power thus
    // has the same hero and the same seed, which lets the search for the least power compare like
    // with like. The heroes take turns: turn 5 plays hero 1002.
    const auto play = [&](int turn, double power) {
      chance->seed(turn);
      return fight(turn, regularHeroOfPower(kFirstHero + turn % kHeroes, power));
    };
    int won = 0;
    double seconds = 0, health = 0;
    for (int turn = 0; turn < kFights; ++turn) {
      const Outcome outcome = play(turn, power_);
      won += outcome.won;
      seconds += outcome.seconds / kFights;
      health += outcome.health / kFights;
    }
    // Set once, it stays set, so a later kind of fight that goes well does not hide a hopeless
    // one.
    isHopeless_ |= won == 0;
    std::cout << zarn::format("  %-12s won %2d of %d, %3.0f s, %3.0f%% of the hit points lost", name, won,
                              kFights, seconds, 100 * (1 - health));
    if (findsLeast_) {
      // Searches between a quarter and four times the regular power. The result is printed as a
      // share of it: 300 against a regular 400 gives 75%.
      const double least =
          leastPower(power_ / 4, power_ * 4, [&](int turn, double power) { return play(turn, power).won; });
      std::cout << zarn::format(", takes %.0f%% of his power", 100 * least / power_);
    }
    std::cout << std::endl;
  }

  Challenger& challenger_;
  const int level_;
  const double power_;
  const bool findsLeast_;
  bool isHopeless_ = false;
};

}  // namespace

// play-steps [LEVEL...] [least]
//
// What the fights that the game offers to heroes of these levels cost them, and with `least` how much of
// their power they need. Fails when one is hopeless.
int main(int argc, char** argv) {
  std::vector<int> levels;
  bool findsLeast = false;
  // Words other than "least" must begin with a number, or std::stoi throws.
  for (const std::string word : std::span(argv + 1, argc - 1)) {
    if (word == "least") {
      findsLeast = true;
    } else {
      levels.push_back(std::stoi(word));
    }
  }
  if (levels.empty()) levels = {10, 20, 30, 45, 60};

  BotWorld world;
  world.owner.make<FuncModel>();
  world.owner.make<MercenaryModel>();
  files->addSearchPath("server");
  world.owner.make<asio::io_context>();
  world.owner.make<Agenda>();
  world.owner.make<ServerOrders>(0, nullptr);
  world.owner.make<Game>();
  serveNamespaces();
  // Made last, since its constructor needs a server of the game and a socket on io.
  Challenger challenger;
  bool good = true;
  // The &= does not stop at the first failure, so the levels after a hopeless one are still played
  // and printed.
  for (const int level : levels) good &= Steps(challenger, level, findsLeast).show();
  return good ? 0 : 1;
}
