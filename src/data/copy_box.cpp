#include "data/copy_box.h"

#include <algorithm>

#include "data/chapter.h"
#include "data/copy.h"
#include "data/tables.h"

namespace data {

// Weights of the cards: two main ones, two others and an extra one; special cards are rare.
static constexpr int kMain = 120, kChange = 70, kExtra = 20, kSpecial = 10;

static constexpr int kCoins = 1001, kDiamonds = 1002, kHolyStone = 1003, kExploit = 1004, kEssence = 1006;

static void read(Cells& in, CopyBoxRow& row) {
  in("id", row.id)("normalCards", row.normalCards)("specialCards", row.specialCards);
}

static Reward token(int id, int cnt, int rate) {
  return {.type = "token", .id = id, .cnt = cnt, .rate = rate};
}

// Equipment, two kinds in a copy; every six copies in a row drop all eight.
static CopyBoxRow normalBox(int place, const ChapterRow& chapter) {
  static constexpr int kPairs[][2] = {{101, 102}, {103, 104}, {101, 102}, {105, 106}, {103, 104}, {107, 108}};
  const auto [first, second] = kPairs[place % 6];
  const auto equip = [&](int id, int better, int rate) {
    return Reward{.type = "equip",
                  .id = id,
                  .quality = chapter.quality,
                  .prefix = chapter.prefix + better,
                  .rate = rate};
  };
  const int more = place * chapter.growth;
  return {.normalCards = {equip(first, 0, kMain),
                          equip(second, 0, kMain),
                          token(kCoins, chapter.silver + more, kChange),
                          token(kHolyStone, chapter.jewel + more, kChange),
                          {.type = "prop", .id = 10601, .rate = kExtra}},
          .specialCards = {equip(first, 1, kSpecial), equip(second, 1, kSpecial)}};
}

// Gems, two kinds in a copy; every five copies in a row drop all ten. The eight runs of a day bring about
// five shards, which makes the later awakenings a matter of weeks.
static CopyBoxRow eliteBox(int place, const ChapterRow& chapter) {
  const auto gem = [&](int kind, int level, int rate) {
    return Reward{.type = "gem", .id = 10 * (kind % 10) + level, .rate = rate};
  };
  const auto rune = [](int level, int rate) {
    constexpr int kHighest = 9;  // gems of level 10 are not composed
    return Reward{.type = "rune", .id = std::min(level, kHighest), .rate = rate};
  };
  return {.normalCards = {gem(2 * place, chapter.gem, kMain),
                          gem(2 * place + 1, chapter.gem, kMain),
                          rune(chapter.rune, kChange),
                          token(kCoins, 3 * chapter.silver, kChange),
                          {.type = "giant_shred", .id = chapter.shard, .cnt = 2, .rate = kChange}},
          .specialCards = {gem(2 * place, chapter.gem + 1, kSpecial), rune(chapter.rune + 1, kSpecial)}};
}

// Enchanting stones of the chapter's own level.
static CopyBoxRow devilBox(const ChapterRow& chapter) {
  const auto stone = [&](int prefix, int rate) {
    return Reward{.type = "enchanting", .id = chapter.id, .prefix = prefix, .rate = rate};
  };
  return {.normalCards = {stone(1, kMain),
                          stone(2, kMain),
                          token(kHolyStone, 4 * chapter.jewel, kChange),
                          token(kEssence, chapter.jewel, kChange),
                          {.type = "giant_shred", .id = chapter.shard, .cnt = 2, .rate = kExtra}},
          .specialCards = {stone(3, kSpecial), stone(4, kSpecial)}};
}

// Money, and a voucher whose grade rises every three chapters.
static CopyBoxRow rewardBox(const ChapterRow& chapter) {
  const int grade = (chapter.id + 2) / 3;
  return {.normalCards = {token(kCoins, chapter.treasure, kMain),
                          token(kHolyStone, 8 * chapter.jewel, kMain),
                          token(kExploit, 5 * chapter.reward_point, kChange),
                          {.type = "prop", .id = 10100 + grade, .rate = kChange},
                          {.type = "prop", .id = 10400 + grade, .rate = kExtra}},
          .specialCards = {token(kDiamonds, 5, kSpecial), token(kDiamonds, 10, kSpecial)}};
}

static std::vector<CopyBoxRow> boxes() {
  std::vector<CopyBoxRow> boxes;
  for (const CopyRow& copy : copy_config()) {
    const ChapterRow* its = chapter().find(copy.chapter_id);
    if (!copy.reward_free || !its) continue;
    const int place = copy.id % 1000 - 1;
    boxes.push_back(copy.copy_type == kNormalCopy  ? normalBox(place % 12, *its)
                    : copy.copy_type == kEliteCopy ? eliteBox(place, *its)
                    : copy.copy_type == kDevilCopy ? devilBox(*its)
                                                   : rewardBox(*its));
    boxes.back().id = copy.reward_free;
  }
  return boxes;
}

const Table<CopyBoxRow>& copy_box() { return tables->made("copy_box", boxes); }

}  // namespace data
