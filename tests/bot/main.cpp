/*
 * Plays the chosen copies and arena duels with the bot and turns the outcome into the exit code.
 * main() reads the options, sets up the world the fights need and hands each copy to play(), which
 * plays it once or, for `newcomer` and `least`, many times for statistics. The duels follow and
 * are tallied per class or per strength. Every fight seeds the global random generator from its
 * own number, so that it can be repeated.
 */
#include <array>
#include <filesystem>
#include <iostream>
#include <map>
#include <numeric>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "bot/advisedhero.h"
#include "bot/botworld.h"
#include "bot/copyrun.h"
#include "bot/duel.h"
#include "bot/least.h"
#include "bot/newcomer.h"
#include "modules/yongbing/yongbing_m.h"
#include "zarn/format.h"

namespace {

constexpr int kFirstHero = 1001, kHeroes = 4;

// Saves a picture at the start of each sub-map, in the middle of it, at its end, and in its boss's fight.
class Photographer {
 public:
  explicit Photographer(int copy) : copy_(copy) {}

  void operator()(Battlefield& field) {
    // The address of the layout tells one sub-map from the next. The first one differs from null,
    // so sub_ starts at 1 and counts the maps in the order they are entered.
    if (&field.layout() != map_) {
      map_ = &field.layout();
      ++sub_;
    }
    const Rect view = field.camera().view();
    const Character* boss = field.GetBoss();
    take("start");
    if (view.x > (map_->width - view.width) / 2) take("middle");
    if (view.x + view.width > map_->width - 100) take("end");
    if (boss && boss->GetHpScale() < 0.8 && boss->GetIsSkilling()) take("boss");
  }

 private:
  void take(const char* moment) {
    const std::string name = zarn::format("build/pictures/copy-%d_%d-%s.png", copy_, sub_, moment);
    // Called in each frame while its condition holds, but the set lets a name through only once,
    // so the picture shows the first such frame.
    if (taken_.insert(name).second) screen->picture().save(name);
  }

  int copy_, sub_ = 0;
  const MapLayout* map_ = nullptr;
  std::set<std::string> taken_;
};

bool playDuels(int count) {
  using Row = std::array<double, ClassDuel::kClasses>;
  std::array<Row, ClassDuel::kClasses> fought{}, won{};  // by the class and its rival's
  int unfinished = 0;
  double longest = 0;
  for (int turn = 0; turn < count; ++turn) {
    const ClassDuel duel(turn);
    if (!duel.result.ended) std::cout << "duel " << turn << " does not end\n";
    unfinished += !duel.result.ended;
    longest = std::max(longest, duel.result.seconds);
    ++fought[duel.own][duel.rival];
    ++fought[duel.rival][duel.own];
    // The sum of both classes less the winner is the loser: for 1 against 3 with winner 3,
    // won[3][1] goes up. An unfinished duel is not won, so winner() names the rival.
    ++won[duel.winner()][duel.own + duel.rival - duel.winner()];
  }
  std::cout << zarn::format("%d of %d duels ended, the longest after %.0f s\n", count - unfinished, count,
                            longest);
  const auto sum = [](const Row& row) { return std::accumulate(row.begin(), row.end(), 0.0); };
  for (int own = 0; own < kHeroes; ++own) {
    std::cout << zarn::format("hero %d won %.0f%%:", kFirstHero + own,
                              100 * sum(won[own]) / sum(fought[own]));
    // Each pair must have met for this division; twelve turns from 0 on bring every pair together,
    // in both orders.
    for (int rival = 0; rival < kHeroes; ++rival)
      if (rival != own)
        std::cout << zarn::format(" %.0f%% against %d", 100 * won[own][rival] / fought[own][rival],
                                  kFirstHero + rival);
    std::cout << "\n";
  }
  return unfinished == 0;
}

// Fails when somebody who has lost the fight long ago is kept in it: the arena has no exit.
bool playUnevenDuels(int count) {
  constexpr double kLongest = 90;
  bool good = true;
  for (const int level : {30, 66}) {
    for (const double stronger : {1.3, 1.6, 2.0, 3.0}) {
      int won = 0;
      double longest = 0;
      for (int turn = 0; turn < count; ++turn) {
        // The same turns, and so the same pairs and seeds, are fought at every strength. `won`
        // counts the weaker side's victories and is only printed; the longest duel alone decides.
        const ClassDuel duel(turn, level, stronger);
        won += duel.result.won;
        longest = std::max(longest, duel.result.seconds);
      }
      std::cout << zarn::format(
                       "level %d against %.1f times the power: won %d of %d, the longest after %.0f s", level,
                       stronger, won, count, longest)
                << std::endl;
      good &= longest <= kLongest;
    }
  }
  return good;
}

void playAsNewcomer(const data::CopyRow& copy, int fights) {
  int won = 0;
  double health = 0;
  for (int turn = 0; turn < fights; ++turn) {
    // Turn 2 of copy 1003 gets the seed 21003, so a repeated run starts its fights from the same
    // numbers.
    chance->seed(10000 * turn + copy.id);
    const CopyResult result = playCopy(copy, newcomer(kFirstHero + turn % kHeroes, copy));
    won += result.ending == CopyResult::won;
    health += result.health / fights;
  }
  std::cout << zarn::format("%d won %d of %d, with %.0f%% of the hit points left", copy.id, won, fights,
                            100 * health)
            << std::endl;
}

bool play(const data::CopyRow& copy, std::map<std::string, double>& options) {
  if (options["newcomer"]) {
    playAsNewcomer(copy, static_cast<int>(options["newcomer"]));
    return true;
  }
  if (options["least"]) {
    const double advised = advisedHero(kFirstHero, copy)->power;
    // The ratio of the bounds, 4.8, comes under 1.02 after seven halvings of its logarithm, which
    // makes 7 * 16 = 112 fights. The upper bound itself is never tried: an answer of 120% means
    // that every weaker power tried lost too often.
    const double least = leastPower(advised / 4, advised * 1.2, [&copy](int turn, double power) {
      chance->seed(10000 * turn + copy.id);
      return playCopy(copy, regularHeroOfPower(kFirstHero + turn % kHeroes, power)).ending == CopyResult::won;
    });
    std::cout << zarn::format("%d takes a power of %.0f, %.0f%% of the advised one", copy.id, least,
                              100 * least / advised)
              << std::endl;
    return true;
  }
  // Copy 1003 gets hero 1001 + 1003 % 4 = 1004, so neighbouring copies are played by different
  // classes.
  const int hero = options["hero"] ? static_cast<int>(options["hero"]) : kFirstHero + copy.id % kHeroes;
  std::function<void(Battlefield&)> watch;
  if (options["pictures"]) watch = Photographer(copy.id);
  chance->seed(static_cast<std::uint64_t>(options["seed"]) * 10000 + copy.id);
  const CopyResult result = playCopy(copy, advisedHero(hero, copy, options["power"]), watch);

  // In the order of CopyResult::Ending, which indexes it.
  constexpr const char* kEndings[] = {"won", "died", "stuck"};
  std::cout << zarn::format("%d hero %d boss %4d: %s on map %d after %3.0f s, health %3.0f%%, %d stars",
                            copy.id, hero, copy.boss_type, kEndings[result.ending], result.sub,
                            result.seconds, 100 * result.health, result.stars)
            << result.scene << std::endl;
  return result.ending == CopyResult::won;
}

}  // namespace

// play-copies [COPY...] [hero=1001] [power=0.5] [seed=2] [width=640] [pictures=1] [least=1] [newcomer=20]
//             [duels=1000] [uneven=60]
//
// The bot plays these copies, or with `least` finds out how strong a hero must be to win them, or with
// `newcomer` how often the player wins them whom the tutorial has brought there. Without any copy it plays
// all of them, and then a thousand even duels are fought in the arena and some uneven ones. Fails when a copy
// is lost or a duel doesn't end.
int main(int argc, char** argv) {
  std::map<std::string, double> options{{"power", 1},    {"seed", 1},     {"width", 800},
                                        {"hero", 0},     {"pictures", 0}, {"least", 0},
                                        {"newcomer", 0}, {"duels", 0},    {"uneven", 0}};
  std::set<int> chosen;
  for (const std::string word : std::span(argv + 1, argc - 1)) {
    const auto sign = word.find('=');
    if (sign == std::string::npos) {
      chosen.insert(std::stoi(word));
    } else if (const auto option = options.find(word.substr(0, sign)); option != options.end()) {
      option->second = std::stod(word.substr(sign + 1));
    } else {
      std::cerr << "no such option: " << word << "\n";
      return 2;
    }
  }
  // Other options don't matter here: `seed=2` alone still plays everything, while `duels=50` alone
  // fights duels and no copies.
  const bool everything = chosen.empty() && !options["duels"] && !options["uneven"];
  if (everything) options["duels"] = 1000, options["uneven"] = 60;
  if (options["pictures"]) std::filesystem::create_directories("build/pictures");

  BotWorld world(static_cast<int>(options["width"]));
  world.owner.make<MercenaryModel>();
  bool good = true;
  // erase() both asks whether the copy was chosen and strikes it off, so what is left afterwards
  // are numbers no copy has. Copies of chapter 0 are played only when named.
  for (const data::CopyRow& copy : data::copy_config())
    if (chosen.erase(copy.id) || (everything && copy.chapter_id != 0)) good &= play(copy, options);
  for (const int id : chosen) std::cout << "no copy " << id << "\n";
  good &= chosen.empty();
  if (options["duels"]) good &= playDuels(static_cast<int>(options["duels"]));
  if (options["uneven"]) good &= playUnevenDuels(static_cast<int>(options["uneven"]));
  return good ? 0 : 1;
}
