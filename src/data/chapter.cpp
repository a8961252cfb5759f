/*
 * Reads chapters and fight guides from their files, and makes the star rewards out of the
 * chapters. Making them goes through chapter(), so a change to a chapter's shards or stars changes
 * its rewards too. Lists that must have three entries are checked while their row is read, and the
 * code that indexes them relies on that.
 */
#include "data/chapter.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, ChapterRow& row) {
  in("id", row.id)("name", row.name)("first_level", row.first_level)("last_level", row.last_level);
  in("energy", row.energy)("reward_exp", row.reward_exp)("reward_point", row.reward_point);
  in("silver", row.silver)("jewel", row.jewel)("growth", row.growth)("treasure", row.treasure);
  in("quality", row.quality)("prefix", row.prefix)("rises", row.rises, {})("gem", row.gem)("rune", row.rune);
  in("shard", row.shard)("shard_num", row.shard_num)("need_stars", row.need_stars);
  // starRewards takes one of these with at() for each of its three gifts.
  if (row.need_stars.size() != 3) in.fail("need_stars are not three");
}

static void read(Cells& in, StarRewardRow& row) {
  in("id", row.id)("chapter_id", row.chapter_id)("number", row.number)("need_stars", row.need_stars);
  in("reward", row.reward);
}

static std::vector<StarRewardRow> starRewards() {
  std::vector<StarRewardRow> rewards;
  // The range is looked up before the loop variable exists, so chapter() still means the function
  // here.
  for (const ChapterRow& chapter : chapter()) {
    const Reward gifts[] = {{.type = "gold", .cnt = 20},
                            {.type = "gold", .cnt = 50},
                            {.type = "giant_shred", .id = chapter.shard, .cnt = chapter.shard_num}};
    for (int number = 1; const Reward& gift : gifts) {
      // Number 3 of chapter 2 gets id 1023 and the third entry of need_stars.
      rewards.push_back({.id = 1000 + 10 * chapter.id + number,
                         .chapter_id = chapter.id,
                         .number = number,
                         .need_stars = chapter.need_stars.at(number - 1),
                         .reward = {gift}});
      ++number;
    }
  }
  return rewards;
}

static void read(Cells& in, FightGuideRow& row) {
  static constexpr const char* kIcons[] = {"ui_checkpoint_znicon.png", "ui_checkpoint_znicon2.png",
                                           "ui_checkpoint_znicon3.png"};
  const auto lines = [&in](const char* column) {
    std::vector<std::string> texts;
    in(column, texts);
    // Each line takes the icon of its place, so a list must have exactly as many lines as there
    // are icons.
    if (texts.size() != std::size(kIcons)) in.fail(std::string(column) + " has not three lines");
    std::vector<FightAdvice> advice;
    for (std::size_t i = 0; i < texts.size(); ++i) advice.push_back({texts[i], kIcons[i]});
    return advice;
  };
  in("id", row.id);
  // The order of these calls matters for rows without names, whose values are taken one after
  // another.
  row.normal = lines("normal");
  row.elite = lines("elite");
  row.boss = lines("boss");
}

const Table<ChapterRow>& chapter() { return tables->get<ChapterRow>("chapter"); }
const Table<StarRewardRow>& star_reward() { return tables->made("star_reward", starRewards); }
const Table<FightGuideRow>& fight_guide() { return tables->get<FightGuideRow>("fight_guide"); }

}  // namespace data
