/*
 * Keeps an enchanting stone in step with the server and works out its attributes, power, prices
 * and texts. The stone may come from a bag message or from the piece that carries it; the two name
 * level, prefix and quality differently, so each has its own Update. GetAllAttr turns level,
 * strength and attribute rows into numbers, and GetPower rates those.
 */
#include "valueobject/fumoshi_vo.h"

#include <common.pb.h>
#include <equip.pb.h>

#include "formula/blacksmith.h"
#include "formula/equip.h"
#include "formula/price.h"
#include "valueobject/prefix.h"
#include "zarn/say.h"

static const data::EnchantStoneRow* stoneRow(int level) {
  return rowOf(data::enchanting_base(), level, "id %s not found in enchstonevo");
}

// The fields that the messages of stones and of enchanted pieces have in common.
template <class Message>
static void updateStrength(Vo_Fumoshi_Class& stone, const Message& message) {
  // A field that the message lacks keeps its old value, so a partial message doesn't empty the
  // other places.
  if (message.has_attr_one()) stone.attrs[0] = message.attr_one();
  if (message.has_attr_two()) stone.attrs[1] = message.attr_two();
  if (message.has_attr_three()) stone.attrs[2] = message.attr_three();
  if (message.has_attr_four()) stone.attrs[3] = message.attr_four();
  if (message.has_enchanting_rand()) stone.enchanting_rand = message.enchanting_rand();
}

void Vo_Fumoshi_Class::Update(const pb::equip::onGetEnchStoneList::Stone& message) {
  // The row depends on the level, which can change, so it is looked up with each message. Without
  // a level in the message the present one is used.
  row = stoneRow(message.has_level() ? message.level() : level);
  if (message.has_level()) level = message.level();
  if (message.has_prefix()) prefix = message.prefix();
  if (message.has_quality()) quality = message.quality();
  updateStrength(*this, message);
}

void Vo_Fumoshi_Class::Update(const pb::Equip& message) {
  row = stoneRow(message.has_ench_stone_level() ? message.ench_stone_level() : level);
  if (message.has_ench_stone_level()) level = message.ench_stone_level();
  if (message.has_ench_stone_prefix()) prefix = message.ench_stone_prefix();
  if (message.has_ench_stone_quality()) quality = message.ench_stone_quality();
  updateStrength(*this, message);
}

std::vector<const data::EnchantAttrRow*> Vo_Fumoshi_Class::GetAttrs() const {
  return rowsOf(data::enchanting_stone_attr(), attrs);
}

// A stone of level 9 at 50 percent has a strength of (4000 + 36000) * 50 / 100 = 20000; an
// attribute with weight 100 then gets 200. A higher weight therefore means a smaller bonus. A row
// whose type names no attribute is passed over.
Attributes Vo_Fumoshi_Class::GetAllAttr() const {
  Attributes all;
  const double strength = (4000 + 4000.0 * level) * enchanting_rand / 100;
  for (const data::EnchantAttrRow* row : GetAttrs())
    if (const Attribute which = attribute(row->type)) all.*which = strength / row->attr_weight;
  return all;
}

double Vo_Fumoshi_Class::GetPower(int hero_id, const formula::Awakening& owner) const {
  return formula::enchanting_new(GetAllAttr(), hero_id, owner);
}

// The odds and the cost of a certain success depend on the prefix alone; the selling price also
// takes the level.
int Vo_Fumoshi_Class::GetRatio() const { return formula::enchant_ratio(prefix); }
int Vo_Fumoshi_Class::GetCost() const { return formula::sure_enchant_cost(prefix); }
double Vo_Fumoshi_Class::GetPride() const { return formula::sell_ench_stone(level, prefix); }

std::string Vo_Fumoshi_Class::GetPrefixName() const { return GetEquipPrefix(prefix) + say(row->name); }
std::string Vo_Fumoshi_Class::GetSource() { return say("魔王副本掉落"); }
std::string Vo_Fumoshi_Class::GetIconFileName() const {
  return zarn::format("ui_icon_enchant_%s.png", row->icon);
}
std::string Vo_Fumoshi_Class::GetSmallIconFileName() const {
  return zarn::format("ui_icon_enchant_small_%s.png", row->icon);
}
