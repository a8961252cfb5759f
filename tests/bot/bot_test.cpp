// A sample of what play-copies does in full.
#include <gmock/gmock.h>

#include <array>

#include "battle/map/maplayout.h"
#include "bot/advisedhero.h"
#include "bot/botworld.h"
#include "bot/copyrun.h"
#include "bot/crowd.h"
#include "bot/duel.h"
#include "bot/newcomer.h"
#include "modules/yongbing/yongbing_m.h"

namespace {

// gtest makes a new fixture for each test, so no test inherits the world of another.
struct Played : testing::Test, BotWorld {};

// The first copy of each land, of each boss, and of each kind and way of winning.
std::vector<const data::CopyRow*> sample() {
  std::vector<const data::CopyRow*> copies;
  std::set<int> lands, bosses;
  std::set<std::pair<int, int>> kinds;
  for (const data::CopyRow& copy : data::copy_config()) {
    if (copy.chapter_id == 0) continue;
    bool isNew = bosses.insert(copy.boss_type).second;
    // `|=` evaluates its right side even when isNew is already true. With `||` a copy picked for
    // its boss would not record its land, and a later copy would be picked for that land again.
    isNew |= lands.insert(mapLayout(copy.id, 1).resource).second;
    isNew |= kinds.emplace(copy.copy_type, copy.map.back().pass_mode).second;
    if (isNew) copies.push_back(&copy);
  }
  return copies;
}

CopyResult play(const data::CopyRow& copy, int turn, double power) {
  // Seeding by copy makes a fight independent of those played before it.
  chance->seed(copy.id);
  return playCopy(copy, advisedHero(1001 + turn % 4, copy, power));
}

TEST_F(Played, TheAdvisedHeroWinsInTime) {
  for (int turn = 0; const data::CopyRow* copy : sample()) {
    const CopyResult result = play(*copy, turn++, 1);
    // The message names the sub-map, and for a stuck bot also who stood where.
    EXPECT_EQ(result.ending, CopyResult::won) << copy->id << "_" << result.sub << result.scene;
    EXPECT_LE(result.seconds, copy->pass_time) << copy->id;
  }
}

TEST_F(Played, ANewcomerWinsTheFirstChapter) {
  owner.make<MercenaryModel>();
  for (int id = 1001; id <= 1012; ++id) {
    const data::CopyRow& copy = *data::copy_config().find(id);
    int won = 0;
    for (int hero = 1001; hero <= 1004; ++hero) {
      // Every hero starts from the same seed, so his result doesn't depend on how long the
      // previous one fought.
      chance->seed(id);
      won += playCopy(copy, newcomer(hero, copy)).ending == CopyResult::won;
    }
    EXPECT_GE(won, 3) << id;
  }
}

TEST_F(Played, HalfThePowerLosesMostDevilCopies) {
  int lost = 0;
  // Chapters 1, 4, 7 and 10, which as turns also give four different heroes. At least three must
  // die; getting stuck doesn't count as a loss.
  for (int chapter = 1; chapter <= 12; chapter += 3)
    lost += play(*data::copy_config().find(data::copyId(data::kDevilCopy, chapter)), chapter, 0.5).ending ==
            CopyResult::died;
  EXPECT_GE(lost, 3);
}

TEST_F(Played, NobodyIsKeptFromStrikingInTheFirstCopies) {
  for (const int id : {1001, 1004, 1007, 1010}) {
    const data::CopyRow& copy = *data::copy_config().find(id);
    const Crowd crowd = largestCrowd(copy);
    for (int hero = 1001; hero <= 1004; ++hero) {
      chance->seed(id);
      EXPECT_LE(longestWait(copy, crowd, hero, Thumb::taps), 1.5) << id << " hero " << hero;
      // One way out is enough, so the quicker of sprint and jump is measured.
      EXPECT_LE(std::min(timeToEscape(copy, crowd, hero, Escape::sprint),
                         timeToEscape(copy, crowd, hero, Escape::jump)),
                2)
          << id << " hero " << hero;
    }
  }
}

TEST_F(Played, ASeedGivesTheSameFight) {
  const data::CopyRow& copy = *data::copy_config().find(1002);
  // Compared exactly, without tolerance: a single differing frame or blow should show.
  const CopyResult first = play(copy, 0, 0.7), second = play(copy, 0, 0.7);
  EXPECT_EQ(first.seconds, second.seconds);
  EXPECT_EQ(first.health, second.health);
}

TEST_F(Played, NoClassIsHopelessAgainstItsEquals) {
  constexpr int kDuels = 96;
  std::array<int, ClassDuel::kClasses> won{};
  for (int turn = 0; turn < kDuels; ++turn) {
    const ClassDuel duel(turn);
    EXPECT_TRUE(duel.result.ended) << turn;
    ++won[duel.winner()];
  }
  // Each duel has two fighters. With four classes and an even spread each would fight 48 times,
  // and 48 * 3 / 10 asks for at least 14 wins, rounded down.
  constexpr int kFought = 2 * kDuels / ClassDuel::kClasses;
  EXPECT_THAT(won, testing::Each(testing::Ge(kFought * 3 / 10)));
}

}  // namespace
