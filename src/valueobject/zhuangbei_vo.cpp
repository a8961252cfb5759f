/*
 * Keeps a piece of equipment, worn or in the bag, and works out its attributes, power, name and
 * price. The updates take in the message, find the row if there is none yet, and end with Refresh,
 * which stores the shares of the piece itself, its gems and its stone in `base`, `gems` and
 * `stone`. Totals and power read these stored shares, so a change to level, quality, holes or
 * stone shows only after Refresh.
 */
#include "valueobject/zhuangbei_vo.h"

#include <common.pb.h>
#include <equip.pb.h>

#include <utility>

#include "engine/entry.h"
#include "formula/equip.h"
#include "formula/price.h"
#include "valueobject/prefix.h"
#include "zarn/log.h"
#include "zarn/say.h"

namespace {

// The attributes that GetAttrBaseData looks at, in the order it lists them.
constexpr std::string_view kGrowing[] = {"normal_attack", "normal_defence", "skill_attack", "skill_defence",
                                         "hp"};

// Unlike rowOf, this logs an unknown id and returns null, so the piece lives on with an empty row.
const data::EquipRow* equipRow(int id) {
  const data::EquipRow* row = data::base_equip().find(id);
  if (!row) vellog("id %s not found in equipvo", id);
  return row;
}

// Any quality out of range becomes 1.
int known(int quality) { return quality < 1 || quality > Vo_Zhuangbei_Class::kTopQuality ? 1 : quality; }

// The fields that the messages of worn pieces and of those in the bag have in common.
template <class Message>
void updateMake(Vo_Zhuangbei_Class& equip, const Message& message) {
  // Each field that the message lacks keeps its value. The rand fields are the piece's own
  // factors, which GetGrow multiplies with the growth of its quality.
  if (message.has_prefix()) equip.prefix = message.prefix();
  if (message.has_quality()) equip.quality = known(message.quality());
  if (message.has_hp_rand()) equip.rand.hp = message.hp_rand();
  if (message.has_normal_attack_rand()) equip.rand.normal_attack = message.normal_attack_rand();
  if (message.has_normal_defence_rand()) equip.rand.normal_defence = message.normal_defence_rand();
  if (message.has_skill_attack_rand()) equip.rand.skill_attack = message.skill_attack_rand();
  if (message.has_skill_defence_rand()) equip.rand.skill_defence = message.skill_defence_rand();
}

void updateStone(std::optional<Vo_Fumoshi_Class>& stone, const pb::Equip& message) {
  // A level of 0 or less that is really sent takes the stone away. A level that is not sent also
  // reads as 0, which is why has_ is asked here.
  if (message.has_ench_stone_level() && message.ench_stone_level() <= 0) stone.reset();
  // Without a stone, a message that gives no level above 0 makes none. With one, the message goes
  // on to update it even if the level is left out.
  if (!stone && message.ench_stone_level() <= 0) return;
  // A stone that the tables don't know is left out; the rest of the piece counts.
  Vo_Fumoshi_Class updated = std::exchange(stone, std::nullopt).value_or(Vo_Fumoshi_Class{});
  // The exchange has already emptied `stone`, and it is filled again only once Update succeeds. If
  // that throws, the piece is left without a stone.
  enter("enchstone", [&] {
    updated.Update(message);
    stone = updated;
  });
}

}  // namespace

Vo_Zhuangbei_Class::Vo_Zhuangbei_Class(int id, int quality, int prefix)
    : id(id), quality(known(quality)), prefix(prefix), row(equipRow(id)) {
  Refresh();
}

void Vo_Zhuangbei_Class::Update(const pb::Equip& message) {
  if (message.has_id()) id = message.id();
  if (message.has_level()) level = message.level();
  updateMake(*this, message);
  // Nothing takes a gem out again, so a hole that the message leaves out keeps its gem.
  for (const auto& hole : message.holes()) holes[hole.pos()] = Vo_Baoshi_Class(hole.gem_id());
  updateStone(enchstone, message);
  // The row is looked up after the id is taken, and only while there is none.
  if (!row) row = equipRow(id);
  Refresh();
}

// This message brings no holes or stone, so those of the piece stay as they are.
void Vo_Zhuangbei_Class::Update(const pb::equip::OnOpenEquipList::BagEquip& message) {
  if (message.has_equip_id()) id = message.equip_id();
  if (message.has_strengthen_lv()) level = message.strengthen_lv();
  updateMake(*this, message);
  if (!row) row = equipRow(id);
  Refresh();
}

// GetStrengthened reads the row, quality and rand factors, so these have to be set before. Gems
// are summed from nothing each time, or repeated calls would pile them up.
void Vo_Zhuangbei_Class::Refresh() {
  base = GetStrengthened(level);
  gems = {};
  for (const auto& [hole, gem] : holes) gems += gem.GetAdd();
  stone = enchstone ? enchstone->GetAllAttr() : Attributes{};
}

Attributes Vo_Zhuangbei_Class::GetTotal() const { return base + gems + stone; }

// The growth of the quality times the piece's own factor: 12 * 0.5 gives 6. Attributes other than
// these five stay at their default.
Attributes Vo_Zhuangbei_Class::GetGrow() const {
  Attributes grow;
  grow.hp = info().hp_grow * rand.hp;
  grow.normal_attack = info().normal_attack_grow * rand.normal_attack;
  grow.normal_defence = info().normal_defence_grow * rand.normal_defence;
  grow.skill_attack = info().skill_attack_grow * rand.skill_attack;
  grow.skill_defence = info().skill_defence_grow * rand.skill_defence;
  return grow;
}

// Computes the piece at any level without changing it, which lets the next level be shown beside
// the present one.
Attributes Vo_Zhuangbei_Class::GetStrengthened(int to) const {
  return formula::equip_battle(row->type, info().coefficient, GetGrow(), to);
}

// Lists name, present value and value at the next level. Attributes that the piece lacks now are
// left out, even if the next level would give some.
std::vector<Vo_Zhuangbei_Class::Growth> Vo_Zhuangbei_Class::GetAttrBaseData() const {
  const Attributes next = GetStrengthened(nextLevel());
  std::vector<Growth> growing;
  for (const std::string_view name : kGrowing)
    if (const double curr = value(base, name); curr > 0) growing.push_back({name, curr, value(next, name)});
  return growing;
}

// Gems are valued one by one and the stone for the given hero, both with the owner's awakening;
// the two sums then join the power of `base`.
double Vo_Zhuangbei_Class::GetPower(int hero_id, const formula::Awakening& owner) const {
  double gems_power = 0;
  for (const auto& [hole, gem] : holes) gems_power += formula::gem_power_new(gem.GetAdd(), owner);
  return formula::equip_power_new(base, gems_power, formula::enchanting_new(stone, hero_id, owner), owner);
}

// The strengthened piece alone, with 0 in place of gems and stone.
double Vo_Zhuangbei_Class::GetPower_base(const formula::Awakening& owner) const {
  return formula::equip_power_new(base, 0, 0, owner);
}

// The piece as if at level 1, with neither gems, stone nor an owner's awakening.
double Vo_Zhuangbei_Class::GetPower_null() const {
  return formula::equip_power_new(GetStrengthened(1), 0, 0);
}

// A quality without an entry, or a piece without a row, gives an empty entry that lives as long as
// the program, so callers can read the reference without a check.
const data::EquipQuality& Vo_Zhuangbei_Class::info() const {
  static const data::EquipQuality none;
  const data::EquipQuality* found = data::nth(row->info, quality);
  return found ? *found : none;
}

// A prefix outside 1 to 5 puts a blank before the name.
std::string Vo_Zhuangbei_Class::GetNameByQuality() const { return GetEquipPrefix(prefix) + say(info().name); }
std::string Vo_Zhuangbei_Class::GetIconFileName() const {
  return zarn::format("ui_icon_equipment_%s.png", info().icon);
}
// The price depends on quality and prefix alone, so strengthening, gems and stone add nothing to
// it.
double Vo_Zhuangbei_Class::GetPride() const { return formula::role_sell_equip(quality, prefix); }
