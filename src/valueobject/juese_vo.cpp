/*
 * Keeps the player's hero in step with the server and reckons the stats and power that follow from
 * it. Update takes over the account's fields and collections, then hands the hero's part to
 * UpdateHero, which ends with Refresh. Refresh builds the attributes from level, equipment,
 * awakening and badge, and replaces the old ones completely. The team getters match ids in teams
 * with the mercenaries and spirits owned.
 */
#include "valueobject/juese_vo.h"

#include <common.pb.h>
#include <role.pb.h>

#include <algorithm>

#include "config/kinds.h"
#include "data/vip.h"
#include "formula/equip.h"
#include "formula/hero.h"
#include "formula/skill.h"
#include "valueobject/update_all.h"
#include "valueobject/yongbing_vo.h"

// Updates a known companion in place, so whoever shares the pointer sees the change. An entry that
// is missing, null or of another Mercenary type is replaced by a new object.
static void updateCompanion(std::map<int, std::shared_ptr<Mercenary>>& mercenarys,
                            const pb::Companion& message) {
  const auto known = mercenarys.find(message.id());
  auto companion =
      known == mercenarys.end() ? nullptr : std::dynamic_pointer_cast<Vo_Yongbing_Class>(known->second);
  if (!companion) companion = std::make_shared<Vo_Yongbing_Class>();
  companion->Update(message);
  mercenarys[message.id()] = companion;
}

// Uses the hero formula at each level, not the skill's own GetPower, which reckons levels above 80
// differently.
static double skillPower(const std::map<int, Vo_Jineng_Class>& skills) {
  double sum = 0;
  for (const auto& [id, skill] : skills) sum += formula::role_active_skill_power_new(skill.level);
  return sum;
}

Vo_Juese_Class::Vo_Juese_Class() {
  id = 1001;
  maxhp = 1;
  revise = 20;
  sp = maxsp = kMaxSp;
}

// The server may send just what changed, so a field that is absent keeps its value.
void Vo_Juese_Class::Update(const pb::role::Update& message) {
  if (message.has_nick()) nick = message.nick();
  if (message.has_gold()) gold = message.gold();
  if (message.has_military_exploit()) military_exploit = message.military_exploit();
  if (message.has_friendship_point()) friendship_point = message.friendship_point();
  if (message.has_energy()) energy = message.energy();
  if (message.has_max_energy()) max_energy = message.max_energy();
  if (message.has_cur_activity()) cur_activity = message.cur_activity();
  if (message.has_max_activity()) max_activity = message.max_activity();
  if (message.has_arena_badge()) arena_badge = message.arena_badge();
  if (message.has_arena_integral()) arena_integral = message.arena_integral();
  if (message.has_arena_rank()) arena_rank = message.arena_rank();
  if (message.has_model_clothes_id()) model_clothes_id = message.model_clothes_id();
  if (message.has_mail()) mail = message.mail();
  if (message.has_mercenary_dispatch_id()) mercenary_dispatch_id = message.mercenary_dispatch_id();

  // If the message has no vip part, protobuf hands out an empty default whose has_ checks are
  // false, so nothing changes. The shield below works the same way.
  const auto& vip_part = message.vip();
  if (vip_part.has_level()) vip = vip_part.level();
  if (vip_part.has_can_award()) vip_canAward = vip_part.can_award();
  if (vip_part.has_growth_value()) vip_growthValue = vip_part.growth_value();

  const auto& shield = message.protected_();  // where -1 leaves a time as it was
  if (shield.has_remain() && shield.remain() != -1) protected_.remain = shield.remain();
  if (shield.has_cdtime() && shield.cdtime() != -1) protected_.cdtime = shield.cdtime();

  // Creates the team if there is none yet, even when the message names no members.
  Team& team = teams[TYPE_COPY_NORMAL];
  if (message.has_mercenary_first_id()) team.mercenarys[2] = message.mercenary_first_id();
  if (message.has_mercenary_second_id()) team.mercenarys[3] = message.mercenary_second_id();
  if (message.has_copy_spirit_id()) team.spirit = message.copy_spirit_id();

  UpdateAll(gems, message.gems());
  UpdateAll(runes, message.runes());
  UpdateAll(spirits, message.spirits());
  UpdateAll(magics, message.magics());
  for (const pb::Companion& companion : message.mercenarys())
    enter("companion", [&] { updateCompanion(mercenarys, companion); });
  if (message.has_hero()) UpdateHero(message.hero());
}

void Vo_Juese_Class::UpdateHero(const pb::Hero& message) {
  if (message.has_id()) id = message.id();
  if (message.has_level()) level = message.level();
  if (message.has_exp()) exp = message.exp();
  if (message.has_star()) star = message.star();
  if (message.has_remain()) remain = message.remain();
  if (message.has_badge_id()) badge_id = message.badge_id();
  // A repeated field can't tell absent from empty, so an empty list leaves the old evaluation
  // standing.
  if (message.giant_evaluate_size())
    giant_evaluate.assign(message.giant_evaluate().begin(), message.giant_evaluate().end());
  UpdateAll(skills, message.skills());
  UpdateEquips(equips, message.equips());
  // The row is fetched once. takeBody comes after takeRow, which supplies the avatar it measures.
  if (!row) {
    row = rowOf(data::hero_base(), id, "id %s not found in rolevo");
    takeRow(*row);
    takeBody(avatar);
  }
  // Has to come last, since it reads the level, badge, skills and equipment set above.
  Refresh();
}

// Does nothing before UpdateHero has loaded a row. Call it after a change to anything it reads, as
// attributes and power aren't reckoned on demand.
void Vo_Juese_Class::Refresh() {
  if (!row) return;
  const formula::Awakening awakening(giant_evaluate);
  Attributes base, gems, stones;
  double equip_power = 0;
  for (const auto& [slot, equip] : equips) {
    base += equip.base;
    gems += equip.gems;
    // Stones are rounded down piece by piece: two of 10.6 add 20, whereas rounding their sum would
    // give 21.
    stones += floor(equip.stone);
    equip_power += equip.GetPower(id, awakening);
  }
  const formula::Worn worn{.gems = gems * awakening.gem_attr_add,
                           .pieces = base * awakening.equip_attr_add,
                           .stones = stones * awakening.enchanting_add};

  // Primary attributes come first because the battle stats are derived from them.
  const Attributes primary = formula::role_primary_new(*row, level, worn, badge_id);
  // Overwrites the whole Attributes part, so talents of the last battle are gone. The skill points
  // are part of it and must be filled afterwards.
  Attributes::operator=(primary + formula::role_battle_new(*row, primary, worn, badge_id));
  sp = maxsp = kMaxSp;
  power = formula::calculate_role_power_new(level, equip_power, skillPower(skills));
}

// Null if that battle has no team or its spirit isn't owned. The result points into spirits and is
// no copy.
const Vo_Jingling_Class* Vo_Juese_Class::GetPlayedSpirit(int battle) const {
  const auto team = teams.find(battle);
  if (team == teams.end()) return nullptr;
  const auto spirit = spirits.find(team->second.spirit);
  return spirit == spirits.end() ? nullptr : &spirit->second;
}

// Leaves out members that aren't owned, so an index in the result isn't a position in the team.
// The pointers are shared: changing a result changes the player's own mercenary.
std::vector<std::shared_ptr<Mercenary>> Vo_Juese_Class::GetPlayedMercenary(int battle) const {
  std::vector<std::shared_ptr<Mercenary>> played;
  const auto team = teams.find(battle);
  if (team == teams.end()) return played;
  for (const auto& [position, mercenary] : team->second.mercenarys) {
    const auto known = mercenarys.find(mercenary);
    if (known != mercenarys.end() && known->second) played.push_back(known->second);
  }
  return played;
}

// Goes through the teams of all battles, not just the next one. Each mercenary is refreshed with
// the hero's awakening, which it doesn't get from its own message here. A mercenary in two teams
// is handled twice.
void Vo_Juese_Class::RestoreHpSp() {
  BattleUnit::RestoreHpSp();
  for (const auto& [battle, team] : teams) {
    for (const auto& mercenary : GetPlayedMercenary(battle)) {
      mercenary->RestoreHpSp();
      mercenary->Refresh(giant_evaluate);
    }
  }
  revise = 50;
  weightScale = 1;
}

// Skills are summed without looking at equipment; the other kinds add up over the worn pieces. A
// kind that isn't listed gives 0.
double Vo_Juese_Class::GetPowerOfKind(int kind) const {
  if (kind == POWER_ALLSKILL) return skillPower(skills);
  const formula::Awakening awakening(giant_evaluate);
  double sum = 0;
  for (const auto& [slot, equip] : equips) {
    switch (kind) {
      case POWER_ALLEQUIP:
        sum += equip.GetPower(id, awakening);
        break;
      case POWER_ALLEQUIP_BASE:
        sum += equip.GetPower_base(awakening);
        break;
      case POWER_ALLENCHANT:
        // Takes the stone's attributes unrounded, unlike the sums in Refresh.
        sum += formula::enchanting_new(equip.stone, id, awakening);
        break;
      case POWER_ALLGEM:
        for (const auto& [hole, gem] : equip.holes) sum += gem.GetPower();
        break;
    }
  }
  return sum;
}

int Vo_Juese_Class::GetMaxExp() const { return formula::level_exp(level); }

// A level beyond the table uses its last row: with 16 rows numbered from 0, level 20 reads row 15.
// This relies on numbering without gaps; a row that isn't found gives 0.
int Vo_Juese_Class::GetMaxBuyEnery() const {
  const auto& levels = data::vip_base();
  const data::VipRow* row = levels.find(std::min(vip, static_cast<int>(levels.size()) - 1));
  return row ? row->buy_energy_times : 0;
}

// Looks the row up by id instead of using the member row, so it also works before the first
// UpdateHero.
int Vo_Juese_Class::GetIcon() const { return Row(data::hero_base().find(id))->icon; }

std::string Vo_Juese_Class::GetCircleAvatarName() const { return zarn::format("ui_main_up_head_%s.png", id); }
