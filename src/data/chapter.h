#pragma once

#include <string>
#include <vector>

#include "data/reward.h"
#include "data/table.h"

namespace data {

// One of the twelve chapters: who it is for and how well it pays. Copies, their boxes, their monsters and the
// star rewards follow from these numbers.
struct ChapterRow {
  int id = 0;
  std::string name;
  int first_level = 0, last_level = 0;   // hero levels of its first and its last normal copy
  int energy = 0;                        // of a normal copy
  int reward_exp = 0, reward_point = 0;  // experience and military exploit of its first normal copy
  int silver = 0, jewel = 0;             // coins and holy stone in the box of its first normal copy
  int growth = 0;                        // how much more of both each further copy holds
  int treasure = 0;                      // coins on a card of its reward copy
  int quality = 0, prefix = 0;           // of the equipment in normal boxes
  std::vector<int> rises;                // normal copies, 1 to 12, from which on the prefix is one better
  int gem = 0, rune = 0;                 // levels of the gems and recipes in elite boxes
  int shard = 0, shard_num = 0;          // awakening shards for all stars
  std::vector<int> need_stars;           // of the three star rewards

  // The hero level that the normal copy at that place of the chapter, 1 to 12, is made for.
  int levelOf(int place) const { return first_level + (place - 1) * (last_level - first_level) / 11; }
};

// A reward for the stars that a chapter's copies have earned together. Ids are 1000 + 10 * chapter + number.
struct StarRewardRow {
  int id = 0, chapter_id = 0;
  int number = 0;  // 1 to 3
  int need_stars = 0;
  std::vector<Reward> reward;
};

struct FightAdvice {
  std::string desc, icon;
};

// How strong a hero should be for a chapter, three lines for each kind of copy. Ids are 1000 + chapter.
struct FightGuideRow {
  int id = 0;
  std::vector<FightAdvice> normal, elite, boss;
};

const Table<ChapterRow>& chapter();
const Table<StarRewardRow>& star_reward();
const Table<FightGuideRow>& fight_guide();

}  // namespace data
