#pragma once

#include <string>
#include <vector>

#include "config/kinds.h"
#include "data/table.h"

namespace data {

enum CopyKind {
  kNormalCopy = TYPE_MAP_NORMAL,
  kEliteCopy = TYPE_MAP_ADVANCED,
  kDevilCopy = TYPE_MAP_DEVIL,
  kRewardCopy = TYPE_MAP_REWARD,
  kRandomCopy = TYPE_MAP_MYSTERY,
};

// How many copies of a kind a chapter has on the world map.
constexpr int perChapter(int kind) { return kind == kNormalCopy ? 12 : kind == kEliteCopy ? 3 : 1; }

// The copy at a place, from 1, among those of its kind in a chapter: the first elite one of chapter 2 is
// 2004.
constexpr int copyId(CopyKind kind, int chapter, int place = 1) {
  return 1000 * kind + perChapter(kind) * (chapter - 1) + place;
}

// One battle map of a copy; the hero leaves it through a portal for the next.
struct SubCopy {
  std::string fight_type = "1";
  std::string name;  // of the map, "1001_1"
  int pass_mode = TYPE_COPY_CLEAR_NORMAL;
  int time_length = 60;  // seconds, for the two modes with a limit
  int res_id = 0;        // scenery, where the map names none
};

// So many cards with such a weight.
struct CardChance {
  int weight = 0, cards = 0;
};

// What copies of one kind have in common unless they say otherwise.
struct CopyRules {
  int energy_cost = 0;
  int pass_time = 200;      // seconds, for the second star
  double pass_hp = 50;      // percent, for the third
  int no_change_giant = 1;  // 0 forbids the giant
  std::vector<int> scene;   // mana potions allowed in each sub-copy: scene1, scene2, scene3
  int times_limit = 0;
  int add_energy = 0, card_cost = 0, copy_rand = 0;
  std::vector<CardChance> normalCardCnt, specialCardCnt;
};

struct CopyKindRow : CopyRules {
  int id = 0;
  std::string name;
  int harder = 0;                             // levels above the normal copy that opens it
  int reward = 1;                             // times what a normal copy of the chapter gives
  double monster_hp = 1, monster_attack = 1;  // times those of a normal copy's monsters
};

// A dungeon. Those of the world map are numbered by copyId; from 5001 on come the random ones; 7001 is the
// first battle.
struct CopyRow : CopyRules {
  int id = 0;
  std::string name, desc;
  int chapter_id = 0;  // 0 for the first battle
  int copy_type = 0;   // CopyKind
  int open_level = 0;
  int reward_exp = 0, reward_point = 0;
  int reward_free = 0, reward_payment = 0;  // boxes of the free and the paid draw; 0 for none
  int boss_type = 0;                        // monster; 0 for none
  int pre_id = 0;                           // the normal copy that brings this one onto the map; 0 for none
  std::vector<SubCopy> map;                 // nth(map, sub-copy)
};

// Limits of sweeping copies of one kind and of buying more challenges.
struct CopyHangupRow {
  int id = 0;
  int buy_max = 0, challenge_times = 0;
  int hang_up_cd_time = 0;  // seconds
  int hang_up_times = 0;
};

const Table<CopyRow>& copy_config();
const Table<CopyKindRow>& copy_kind();
const Table<CopyHangupRow>& copy_hangup_config();

// Mana potions allowed in a sub-copy, also where `scene` doesn't tell.
int potionLimit(int copy_id, int sub);

}  // namespace data
