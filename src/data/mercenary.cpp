/*
 * Reads the mercenary cards and builds the table of talents. Cards come straight from their table,
 * with pictures derived from the id. Talents are stored once per kind, and everyLevel() multiplies
 * each kind out into five rows.
 */
#include "data/mercenary.h"

#include "data/tables.h"

namespace data {

static constexpr int kTalentLevels = 5;

static void read(Cells& in, TalentChance& chance) { in("id", chance.id)("rate", chance.rate); }

static void readFighter(Cells& in, MercenaryRow& row) {
  in("type", row.type, 1)("changed_id", row.changed_id, 0)("zoom", row.zoom, 100)("ai_id", row.ai_id);
  in("ai_beast_id", row.ai_beast_id, 5003)("attack_range", row.attack_range)("guard_range", row.guard_range);
  in("attack_range_type", row.attack_range_type, 0)("canfly", row.canfly, false);
  in("battle_factor", row.battle_factor)("revise", row.revise, 20)("hp_aptitude", row.hp_aptitude);
  in("attack_aptitude", row.attack_aptitude)("defence_aptitude", row.defence_aptitude);
  in("skills", row.skills)("talent_random", row.talent_random)("sound", row.sound, 0);
}

static void read(Cells& in, MercenaryRow& row) {
  in("id", row.id)("name", row.name)("quality", row.quality)("avatar", row.avatar);
  in("base_exp", row.base_exp)("is_material", row.is_material, false)("desc", row.desc, "");
  // Neither picture has a cell of its own: both follow from the id, which must be read before.
  row.icon = row.id;
  row.blood_icon = "ui_smallhead_mercenary_" + std::to_string(row.id) + ".png";
  // A material card never fights, so its row needs none of these cells. It keeps the struct's
  // values, such as `type` 0, where a fighter without that cell gets 1.
  if (!row.is_material) readFighter(in, row);
}

// A kind of talent at level 1; `id` is the attribute. Every level adds as much again.
struct TalentKind : TalentRow {};

// The cells that a kind and a finished talent have in common. A kind has no level or icon yet,
// hence the separate type with a shorter reader.
static void readKind(Cells& in, TalentRow& row) {
  in("id", row.id)("talent_name", row.talent_name)("coefficient_a", row.coefficient_a);
  in("coefficient_b", row.coefficient_b)("power", row.power)("detail", row.detail);
}

static void read(Cells& in, TalentKind& row) { readKind(in, row); }

static void read(Cells& in, TalentRow& row) {
  readKind(in, row);
  in("type", row.type)("talent_level", row.talent_level)("icon", row.icon);
}

static std::vector<TalentRow> everyLevel() {
  static constexpr const char* kNumerals[] = {"I", "II", "III", "IV", "V"};
  std::vector<TalentRow> talents;
  for (const TalentKind& kind : tables->get<TalentKind>("talent_kind"))
    for (int level = 1; level <= kTalentLevels; ++level) {
      TalentRow& talent = talents.emplace_back(kind);
      // Kinds count from 1 and take five ids each: kind 3 at level 2 is 5 * 2 + 2 = 12, with the
      // icon "103_2".
      talent.id = kTalentLevels * (kind.id - 1) + level;
      talent.type = kind.id;
      talent.talent_level = level;
      talent.talent_name += kNumerals[level - 1];
      talent.icon = std::to_string(100 + kind.id) + "_" + std::to_string(level);
      // The row still holds the values of level 1 here, so a coefficient of 4 becomes 12 at level
      // 3.
      talent.coefficient_a *= level;
      talent.coefficient_b *= level;
      talent.power *= level;
    }
  return talents;
}

const Table<MercenaryRow>& mercenary_all_base() { return tables->get<MercenaryRow>("mercenary_all_base"); }
const Table<TalentRow>& mercenary_talent() { return tables->made("mercenary_talent", everyLevel); }

}  // namespace data
