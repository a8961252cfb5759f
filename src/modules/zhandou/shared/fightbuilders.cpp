/*
 * Assembles the `FightData` that each kind of battle starts from. `battleOf` lays the common
 * ground of map, sheets and hero; `dungeon` adds the copy, companions, monsters and boss, and the
 * normal, first, recovered, mystery and explore battles are variations on it. Arena and raid
 * battles build on `battleOf` directly.
 */
#include "modules/zhandou/shared/fightbuilders.h"

#include "battle/battlefield.h"
#include "battle/character.h"
#include "config/fortress.h"
#include "config/kinds.h"
#include "engine/entry.h"
#include "engine/random.h"
#include "formula/fortress.h"
#include "modules/juese/juese_m.h"
#include "modules/yongbing/yongbing_m.h"
#include "valueobject/guaiwu_vo.h"
#include "valueobject/yongbing_xin_vo.h"

namespace {

constexpr Point kArenaHeroStart{400, 200}, kArenaEnemyStart{800, 200};
constexpr int kSpiritPosition = 4;  // in a team
constexpr int kDefaultBeast = 1001;
constexpr const char* kSharedSheets = "gongyong";

// In the first battle, some heroes meet another boss than the map names: hero, and the boss replaced.
constexpr int kStandInBoss = 2011;
constexpr std::pair<int, int> kReplacedBosses[] = {{1001, 2010}, {1003, 2009}, {1004, 2008}};

Vo_Juese_Class& hero() { return roleModel->GetCurrentRole(); }

FightData battleOf(int type, int folder, int sub, std::vector<const data::MapSheetsRow*> sheets) {
  FightData fight{.map = {folder, sub}, .mapTable = std::move(sheets), .isSchedule = true, .copy_type = type};
  // The first sheet set names the map, so the order of `sheets` matters; without sheets the name
  // and number keep their defaults.
  if (!fight.mapTable.empty()) {
    fight.map.mapName = fight.mapTable.front()->name;
    fight.map.mapNum = fight.mapTable.front()->num;
  }
  // Sharing an empty pointer makes a `shared_ptr` that counts nothing and never deletes the
  // record.
  fight.role = {std::shared_ptr<void>(), &hero()};  // the model owns it, and outlives every battle
  return fight;
}

std::shared_ptr<Vo_Jingling_Class> playedSpirit(int team) {
  const Vo_Jingling_Class* spirit = hero().GetPlayedSpirit(team);
  // A copy, so the battle keeps its fairy after the model drops its own.
  return spirit ? std::make_shared<Vo_Jingling_Class>(*spirit) : nullptr;
}

int randomVariant(int monster) {
  const auto* row = data::random_monster().find(monster);
  // Monsters without a row of variants stand for themselves.
  if (!row) return monster;
  return chance->pick(row->random_monster_id);
}

int newbieVariant(int monster) {
  // Hero 1001 meets 2011 in place of 2010, but hero 1003 still meets 2010, since both halves of
  // the pair must match.
  const bool isReplaced = std::ranges::count(kReplacedBosses, std::pair{hero().id, monster}) > 0;
  return isReplaced ? kStandInBoss : monster;
}

std::vector<PlacedMonster> monstersOf(const Vo_Fuben_Class& copy, int sub, int (*variant)(int)) {
  std::vector<PlacedMonster> monsters;
  for (const MapMonster& entry : mapLayout(copy.copy_id, sub).monster) {
    const auto monster = std::make_shared<Vo_Guaiwu_Class>(variant(entry.monsterId), entry.attrId);
    // Indexes count from 1 in the order of the map.
    monster->index = static_cast<int>(monsters.size()) + 1;
    monsters.push_back({monster, entry.position});
  }
  return monsters;
}

bool allowsCompanions(const Vo_Fuben_Class& copy) { return copy.row->copy_type != TYPE_MAP_REWARD; }

FightData dungeon(const Vo_Fuben_Class& copy, int sub, std::vector<PlacedMonster> monsters) {
  const MapLayout& map = mapLayout(copy.copy_id, sub);
  FightData fight = battleOf(TYPE_COPY_NORMAL, copy.copy_id, sub, copy.GetMapResource(sub, map.resource));
  fight.copyvo = copy;
  if (allowsCompanions(copy)) {
    fight.spirit = playedSpirit(TYPE_COPY_NORMAL);
    fight.mercenarys = hero().GetPlayedMercenary(TYPE_COPY_NORMAL);
  }
  fight.monster = std::move(monsters);
  // Reads `fight.monster`, as the parameter has been moved from. The boss stays in the list too
  // and shares its record with it; of several bosses the last one counts.
  for (const PlacedMonster& monster : fight.monster) {
    if (monster.vo->isboss) fight.boss = monster;
  }
  fight.enterPoint = map.monsterenter;
  fight.isFight = fight.isGiant = true;
  return fight;
}

const data::MapSheetsRow* sheetsNamed(std::string_view name) {
  const auto& sets = data::copy_map_base();
  const auto found = std::ranges::find(sets, name, &data::MapSheetsRow::name);
  if (found == sets.end()) throw zarn::Error("no map sheets are named " + std::string(name));
  return &*found;
}

// A rival without a guard sends a record that has only aptitudes and at most one other field.
bool isRealBeast(pb::Mercenary beast) {
  // `beast` is a copy, so clearing the aptitudes does not touch the target's record.
  beast.clear_attack_aptitude();
  beast.clear_hp_aptitude();
  beast.clear_defence_aptitude();
  std::vector<const google::protobuf::FieldDescriptor*> fields;
  pb::Mercenary::GetReflection()->ListFields(beast, &fields);
  // Only fields that are set are listed: an id alone makes one and fails, an id with a star makes
  // two and passes if the table knows the id.
  return fields.size() > 1 && data::mercenary_all_base().find(beast.mercenary_id());
}

pb::Mercenary defaultBeast() {
  pb::Mercenary beast;
  beast.set_mercenary_id(kDefaultBeast);
  beast.set_star(1);
  beast.set_attack_aptitude(100);
  beast.set_hp_aptitude(100);
  beast.set_defence_aptitude(100);
  return beast;
}

std::shared_ptr<Mercenary> guardBeast(const PlunderTarget& target) {
  // The default guard also takes the rival's level; only its id, star and aptitudes are fixed.
  const pb::Mercenary card = isRealBeast(target.beastInfo) ? target.beastInfo : defaultBeast();
  const auto beast = std::make_shared<Vo_YongbingXin_Class>();
  beast->Update(card, target.rival.level(), card.giant_evaluate());
  beast->isboss = true;
  beast->PlunderScaleHp();
  return beast;
}

PlacedBuilding buildingOf(pb::Building entry, const formula::MilitaryTechs& techs) {
  // A building of level 0 is raised to level 1.
  entry.set_level(std::max(entry.level(), 1));
  const auto building = std::make_shared<Vo_Jianzhu_Class>();
  building->Update(entry, techs);
  return {building, entry.row(), entry.column()};
}

}  // namespace

RecoverRecord RecoverRecord::of(Battlefield& field) {
  RecoverRecord saved{.hero = field.GetHero()->getPosition()};
  for (const Character* mercenary : field.chars().GetCurrentMercenarys())
    saved.mercenarys.push_back(std::static_pointer_cast<Mercenary>(mercenary->userdata));
  for (const Character* monster : field.chars().GetCurrentMonsters()) {
    // The fallen are left out, so they do not rise again when the copy goes on.
    if (monster->GetHp() > 0) saved.monsters.push_back({monster->userdata, monster->getPosition()});
  }
  return saved;
}

namespace meta {

FightData GetFightData(const Vo_Fuben_Class& copy, int sub) {
  return dungeon(copy, sub, monstersOf(copy, sub, randomVariant));
}

FightData GetNewbieData(const Vo_Fuben_Class& copy, int sub) {
  return dungeon(copy, sub, monstersOf(copy, sub, newbieVariant));
}

// The saved monsters are used as they are, without drawing variants again. If the boss has already
// fallen, `fight.boss` stays empty. The mercenaries saved from the field replace those that
// `dungeon` took from the model.
FightData GetRecoverFightData(const Vo_Fuben_Class& copy, int sub, const RecoverRecord& saved) {
  FightData fight = dungeon(copy, sub, saved.monsters);
  fight.rolePosition = saved.hero;
  if (allowsCompanions(copy)) fight.mercenarys = saved.mercenarys;
  return fight;
}

FightData GetMysteryFightData(const Vo_Fuben_Class& copy, int sub) {
  FightData fight = GetFightData(copy, sub);
  fight.isGiant = false;
  fight.loot = mapLayout(copy.copy_id, sub).loot;
  return fight;
}

FightData GetExploreFightData(const Vo_Fuben_Class& copy, int sub) {
  FightData fight = GetMysteryFightData(copy, sub);
  // Moves the loot over and leaves `fight.loot` empty.
  fight.exploreLoot = std::exchange(fight.loot, {});
  fight.spirit = nullptr;
  fight.mercenarys.clear();
  return fight;
}

// Asks for the folder's own set ahead of the shared ones: own set 7 with shared 2 and 3 gives 7,
// 2, 3. `battleOf` then names the map after the first.
std::vector<const data::MapSheetsRow*> get_spcial_map_resource() {
  const int own = Row(data::special_map_base().find(kArenaMapFolder))->res_id.at(0);
  std::vector<int> sets = Row(data::copy_map_base().find(own))->shared;
  sets.insert(sets.begin(), own);
  return rowsOf(data::copy_map_base(), sets);
}

FightData GetArenaData(int copyId, int sub) {
  FightData fight = battleOf(TYPE_COPY_ARENA, copyId, sub, get_spcial_map_resource());
  fight.rolePosition = kArenaHeroStart;
  fight.enemyPosition = kArenaEnemyStart;
  fight.isFight = true;
  return fight;
}

FightData GetPlunderData(const PlunderTarget& target) {
  const int screens = fortress::screensOf(target.rival.town_level());
  // The number of screens also picks the sub-map.
  FightData fight = battleOf(TYPE_COYP_PLUNDER, DEFENCE_MAP_FOLDER, screens,
                             {sheetsNamed(DEFENCE_MAP_NAME), sheetsNamed(kSharedSheets)});
  fight.defenceSize = screens;
  fight.isPlunder = true;
  fight.techs = target.techs;
  for (const pb::Building& entry : target.defenceInfo)
    enter("building", [&] { fight.building.push_back(buildingOf(entry, target.techs)); });
  fight.beast = guardBeast(target);
  for (const auto& mercenary : mercenaryModel->GetDeployMercenaryList())
    fight.mercenarys.push_back(mercenary);
  // Taken before the model's entry is deleted; the other way round the raid would have no fairy.
  fight.spirit = playedSpirit(TYPE_COYP_PLUNDER);
  roleModel->DeletePlayedCharacter(TYPE_COYP_PLUNDER, kSpiritPosition);
  return fight;
}

}  // namespace meta
