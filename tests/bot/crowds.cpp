#include <array>
#include <iostream>
#include <set>
#include <span>

#include "bot/botworld.h"
#include "bot/crowd.h"
#include "zarn/format.h"

namespace {

constexpr int kFirstHero = 1001, kHeroes = 4, kFights = 16;

// In seconds, each the worst of some fights.
struct Worst {
  double taps = 0, holds = 0, sprint = 0, jump = 0;

  void take(const Worst& other) {
    for (double Worst::*figure : {&Worst::taps, &Worst::holds, &Worst::sprint, &Worst::jump})
      this->*figure = std::max(this->*figure, other.*figure);
  }
};

Worst measure(const data::CopyRow& copy, const Crowd& crowd, int hero) {
  Worst worst;
  for (int fight = 0; fight < kFights; ++fight) {
    const auto seeded = [&](auto play, auto how) {
      chance->seed(10000 * fight + copy.id);
      return play(copy, crowd, hero, how);
    };
    worst.take({seeded(longestWait, Thumb::taps), seeded(longestWait, Thumb::holds),
                seeded(timeToEscape, Escape::sprint), seeded(timeToEscape, Escape::jump)});
  }
  return worst;
}

void print(const std::string& what, const Worst& worst) {
  std::cout << zarn::format("%s: no blow for %4.1f s by taps, %4.1f s held; away after %4.1f s by a sprint, ",
                            what, worst.taps, worst.holds, worst.sprint)
            << zarn::format("%4.1f s by a jump", worst.jump) << std::endl;
}

}  // namespace

// play-crowds [COPY...]
//
// How long a hero without mercenaries can be kept from striking in the midst of the largest encounter of each
// copy of chapter 1, and how soon he gets away from there. Fails when somebody waits for longer than 1.5 s.
int main(int argc, char** argv) {
  constexpr double kLongestWait = 1.5;
  std::set<int> chosen;
  for (const std::string word : std::span(argv + 1, argc - 1)) chosen.insert(std::stoi(word));
  const bool wholeChapter = chosen.empty();

  const BotWorld world;
  std::array<Worst, kHeroes> byClass;
  for (const data::CopyRow& copy : data::copy_config()) {
    if (wholeChapter ? copy.chapter_id != 1 : !chosen.erase(copy.id)) continue;
    const Crowd crowd = largestCrowd(copy);
    if (crowd.monsters == 0) continue;
    for (int i = 0; i < kHeroes; ++i) {
      const Worst worst = measure(copy, crowd, kFirstHero + i);
      print(zarn::format("%d map %d, %2d monsters, hero %d", copy.id, crowd.sub, crowd.monsters,
                         kFirstHero + i),
            worst);
      byClass[i].take(worst);
    }
  }
  for (const int id : chosen) std::cout << "no copy " << id << "\n";
  bool good = chosen.empty();
  for (int i = 0; i < kHeroes; ++i) {
    print(zarn::format("hero %d in all", kFirstHero + i), byClass[i]);
    good &= std::max(byClass[i].taps, byClass[i].holds) <= kLongestWait;
  }
  return good ? 0 : 1;
}
