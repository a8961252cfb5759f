#include "data/copy_box.h"

#include <algorithm>

#include "data/chapter.h"
#include "data/copy.h"
#include "data/hero.h"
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

// There are ten kinds, counted on from 0.
static Reward gem(int kind, int level, int rate) {
  return {.type = "gem", .id = 10 * (kind % 10) + level, .rate = rate};
}

// The place of each class's own weapon among the kinds of equipment.
static constexpr int kWeapon = 0;

// Every class finds the weapon that it can wear.
static std::vector<HeroPiece> weapons(int quality, int prefix) {
  std::vector<HeroPiece> pieces;
  for (const HeroRow& hero : hero_base()) pieces.push_back({hero.id, hero.equips.front(), quality, prefix});
  return pieces;
}

// Equipment, two kinds in a copy; every six copies in a row drop all five. It gets better on the way through
// a chapter, and two of its copies hide gems in the place of a better piece.
static CopyBoxRow normalBox(int place, const ChapterRow& chapter) {
  static constexpr int kPairs[][2] = {{101, 102},     {103, 104}, {101, 102},
                                      {kWeapon, 103}, {104, 101}, {kWeapon, 102}};
  static constexpr int kGemsEvery = 4;
  const auto [first, second] = kPairs[place % std::ssize(kPairs)];
  const auto rises = std::ranges::count_if(chapter.rises, [=](int copy) { return copy <= place + 1; });
  const int prefix = chapter.prefix + static_cast<int>(rises);
  const auto equip = [&](int id, int better, int rate) {
    Reward piece{
        .type = "equip", .id = id, .quality = chapter.quality, .prefix = prefix + better, .rate = rate};
    if (id == kWeapon) piece.per_hero = weapons(piece.quality, piece.prefix);
    return piece;
  };
  const int more = place * chapter.growth;
  CopyBoxRow box{.normalCards = {equip(first, 0, kMain),
                                 equip(second, 0, kMain),
                                 token(kCoins, chapter.silver + more, kChange),
                                 token(kHolyStone, chapter.jewel + more, kChange),
                                 {.type = "prop", .id = 10601, .rate = kExtra}},
                 .specialCards = {equip(first, 1, kSpecial), equip(second, 1, kSpecial)}};
  if (place > 0 && place % kGemsEvery == 0) {
    const int kind = 4 * (chapter.id - 1) + 2 * (place / kGemsEvery - 1);
    box.specialCards = {gem(kind, chapter.gem, kSpecial), gem(kind + 1, chapter.gem, kSpecial)};
  }
  return box;
}

// Gems, two kinds in a copy; every five copies in a row drop all ten. The eight runs of a day bring about
// five shards, which makes the later awakenings a matter of weeks.
static CopyBoxRow eliteBox(int place, const ChapterRow& chapter) {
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
