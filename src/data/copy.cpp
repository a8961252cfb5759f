/*
 * Builds copies from short rows: the id tells kind and chapter, these give the rules, levels,
 * rewards and boxes, and columns of the row itself replace what was worked out. Reading a copy
 * therefore calls copy_kind() and chapter(), and its steps must run from the general to the
 * particular. potionLimit answers from the finished rows.
 */
#include "data/copy.h"

#include <algorithm>

#include "data/chapter.h"
#include "data/tables.h"

namespace data {

static void read(Cells& in, CardChance& chance) { in("weight", chance.weight)("cards", chance.cards); }

static void readRules(Cells& in, CopyRules& rules) {
  in.maybe("energy_cost", rules.energy_cost).maybe("no_change_giant", rules.no_change_giant);
  in.maybe("pass_time", rules.pass_time).maybe("pass_hp", rules.pass_hp).maybe("scene", rules.scene);
  in.maybe("times_limit", rules.times_limit).maybe("add_energy", rules.add_energy);
  in.maybe("card_cost", rules.card_cost).maybe("copy_rand", rules.copy_rand);
  in.maybe("normalCardCnt", rules.normalCardCnt).maybe("specialCardCnt", rules.specialCardCnt);
}

static void read(Cells& in, CopyKindRow& row) {
  in("id", row.id)("name", row.name)("harder", row.harder)("reward", row.reward);
  in("monster_hp", row.monster_hp)("monster_attack", row.monster_attack);
  readRules(in, row);
}

// Where a copy stands among those of its kind in its chapter, from 1.
struct Place {
  int chapter = 0, number = 0;
};

static Place placeOf(int id) {
  const int kind = id / 1000, number = id % 1000;
  if (kind > kRandomCopy) return {};  // the first battle
  // Random copies go by tens: 5001 to 5019 belong to chapter 1, 5020 to chapter 2.
  if (kind == kRandomCopy) return {std::max(1, number / 10), 1};
  // Undoes copyId: 2004 is kind 2, number 4, and with three elite copies to a chapter that is
  // chapter 2, place 1.
  return {(number - 1) / perChapter(kind) + 1, (number - 1) % perChapter(kind) + 1};
}

static void followChapter(CopyRow& row, const ChapterRow& chapter, const CopyKindRow& kind, int number) {
  // Every fourth normal copy opens an elite one, the last all others.
  const int opener = kind.id == kNormalCopy ? number : kind.id == kEliteCopy ? 4 * number : 12;
  const int highest = data::chapter().rows().back().last_level;
  // Elite copy 2 has opener 8: in a chapter for levels 1 to 12 that makes level 8 plus harder,
  // held to the last level of the last chapter.
  row.open_level = std::min(chapter.levelOf(opener) + kind.harder, highest);
  row.reward_exp = chapter.reward_exp * kind.reward;
  row.reward_point = (chapter.reward_point + 5 * (opener - 1)) * kind.reward;
  if (kind.id == kRandomCopy) return;
  // Both draws share one box, numbered just below the copy: 1000 for copy 1001. Random copies have
  // returned before this and keep 0.
  row.reward_free = row.reward_payment = row.id - 1;
  if (kind.id != kNormalCopy) row.pre_id = copyId(kNormalCopy, chapter.id, opener);
}

static void readMaps(Cells& in, CopyRow& row) {
  std::vector<int> scenery;
  in("map", scenery);
  if (scenery.empty()) in.fail("has no map");
  for (const int res : scenery) {
    const std::string number = std::to_string(row.map.size() + 1);
    row.map.push_back({.name = std::to_string(row.id) + "_" + number, .res_id = res});
  }

  SubCopy& last = row.map.back();
  // Only the last map gets a limit; with both columns given, survive is read later and stays.
  for (const auto& [column, mode] :
       {std::pair("limit", TYPE_COPY_CLEAR_COMPAT), std::pair("survive", TYPE_COPY_CLEAR_LIVE)}) {
    if (!in.has(column)) continue;
    in(column, last.time_length);
    last.pass_mode = mode;
  }
}

static void read(Cells& in, CopyRow& row) {
  in("id", row.id)("name", row.name)("desc", row.desc);
  const Place place = placeOf(row.id);
  row.chapter_id = place.chapter;
  row.copy_type = place.chapter ? row.id / 1000 : kNormalCopy;

  const CopyKindRow* kind = copy_kind().find(row.copy_type);
  const ChapterRow* chapter = data::chapter().find(place.chapter);
  // Chapter 0 may lack a chapter row, but the kind is needed by every copy.
  if (!kind || (place.chapter && !chapter)) in.fail("is of no known kind or chapter");
  static_cast<CopyRules&>(row) = *kind;
  // A kind's cost counts in units of the chapter's energy: 2 with energy 6 makes 12. A cost in the
  // row itself replaces the product, as readRules comes after.
  if (chapter) row.energy_cost *= chapter->energy;
  readRules(in, row);

  row.open_level = 1;
  if (chapter) followChapter(row, *chapter, *kind, place.number);
  in.maybe("open_level", row.open_level).maybe("reward_exp", row.reward_exp);
  in.maybe("reward_point", row.reward_point).maybe("reward_free", row.reward_free);
  in.maybe("reward_payment", row.reward_payment).maybe("pre_id", row.pre_id);
  in.maybe("boss_type", row.boss_type);
  readMaps(in, row);
}

static void read(Cells& in, CopyHangupRow& row) {
  in("id", row.id)("buy_max", row.buy_max)("challenge_times", row.challenge_times);
  in("hang_up_cd_time", row.hang_up_cd_time)("hang_up_times", row.hang_up_times);
}

const Table<CopyRow>& copy_config() { return tables->get<CopyRow>("copy_config"); }
const Table<CopyKindRow>& copy_kind() { return tables->get<CopyKindRow>("copy_kind"); }
const Table<CopyHangupRow>& copy_hangup_config() { return tables->get<CopyHangupRow>("copy_hangup_config"); }

int potionLimit(int copy_id, int sub) {
  constexpr int kUsual = 3;
  const CopyRow* copy = copy_config().find(copy_id);
  // An unknown copy and a missing entry for the sub-copy both end in a null limit, and then the
  // usual three hold.
  const int* limit = copy ? nth(copy->scene, sub) : nullptr;
  return limit ? *limit : kUsual;
}

}  // namespace data
