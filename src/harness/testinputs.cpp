/*
 * Builds the data of a test fight in a copy, in the arena or against a rival's buildings. Each way
 * in first calls loadTestPlayer(), which refills the shared models, then takes the base data from
 * meta and changes them. overrideHitPoints() comes last, so that it reaches the monsters and
 * buildings that are in the fight by then.
 */
#include "harness/testinputs.h"

#include "config/codes.h"
#include "config/kinds.h"
#include "harness/testconfig.h"
#include "modules/fuben/fuben_m.h"
#include "modules/juese/juese_m.h"
#include "modules/juexing/juexing_m.h"
#include "modules/yongbing/yongbing_m.h"
#include "modules/zhandou/shared/fightbuilders.h"
#include "valueobject/guaiwu_vo.h"

namespace {

constexpr int kTeam = TYPE_COYP_PLUNDER;  // in which the test player's companions stand
constexpr int kDefaultBeast = 1001;

// The places are written to roleModel first and read back through fight.role afterwards, so the
// order of the two halves matters.
void deployCompanions(const TestConfig& config, FightData& fight) {
  roleModel->SetPlayedCharacter(kTeam, kSpiritPlace, config.playedSpirit);
  int position = kFirstCardPlace;
  for (const int card : config.playedMercenarys) {
    if (position < kSpiritPlace && mercenaryModel->GetMercenaryDataById(card))
      roleModel->SetPlayedCharacter(kTeam, position, card);
    // Moves on even if a card is unknown: its place stays empty, and the next card keeps its own.
    // Cards that would reach kSpiritPlace are left out and cannot push the spirit away.
    ++position;
  }
  const Vo_Jingling_Class* spirit = fight.role->GetPlayedSpirit(kTeam);
  fight.spirit = spirit ? std::make_shared<Vo_Jingling_Class>(*spirit) : nullptr;
  fight.mercenarys = fight.role->GetPlayedMercenary(kTeam);
  fight.loot = mapLayout(fight.map.copy_id, fight.map.copy_sub_id).loot;
  fight.copy_type = kTeam;
}

// Custom monsters take the map's places in turn.
void placeMonsters(const TestConfig& config, FightData& fight) {
  const std::vector<MapMonster>& places = mapLayout(config.copy_id, config.copy_sub_id).monster;
  fight.monster.clear();
  fight.boss.reset();
  if (places.empty()) return;
  for (const MapMonster& entry : config.customMonsters.value_or(places)) {
    // The number of monsters placed so far serves as the index. With 2 places, the third monster
    // gets 2 % 2 = 0, the first place again. The return above for a map without places also keeps
    // this from dividing by zero.
    const Point place = places[fight.monster.size() % places.size()].position;
    fight.monster.push_back({std::make_shared<Vo_Guaiwu_Class>(entry.monsterId, entry.attrId), place});
    // If several are bosses, the last one counts.
    if (fight.monster.back().vo->isboss) fight.boss = fight.monster.back();
  }
}

// The fight is const, yet its members change, because they are reached through pointers. Monsters
// and buildings share one value; mercenaries keep theirs.
void overrideHitPoints(const TestConfig& config, const FightData& fight) {
  if (!config.hitPoints) return;
  const auto [hero, robot] = *config.hitPoints;
  fight.role->hp = fight.role->maxhp = hero;
  for (const PlacedMonster& monster : fight.monster) monster.vo->hp = monster.vo->maxhp = robot;
  for (const PlacedBuilding& building : fight.building) building.vo->hp = building.vo->maxhp = robot;
}

}  // namespace

namespace testinputs {

void loadTestPlayer(const TestConfig& config) {
  roleModel->clear();  // a hero never changes his class
  roleModel->Update(config.role);
  for (const pb::Mercenary& card : config.mercenarys) {
    // The card must be in mercenaryModel before it can be looked up there and passed on to
    // roleModel.
    mercenaryModel->UpdateMercenaryList(card);
    if (const auto mercenary = mercenaryModel->GetMercenaryVoById(card.id()))
      roleModel->UpdateMercenaryNew(card.id(), mercenary);
  }
  roleModel->InitSkillEnable([](int) { return true; });
  giantModel->UpdateGiant(config.giant);
}

FightData GetFightInfo(const TestConfig& config) {
  loadTestPlayer(config);
  FightData fight = meta::GetFightData(copyModel->GetCopyWithId(config.copy_id), config.copy_sub_id);
  vellog("地图名称:", zarn::format("%d_%d", config.copy_id, config.copy_sub_id));
  // Exchanges only the sprite sheets; the places of the monsters still come from the layout of
  // copy_id.
  if (config.MapResource) fight.mapTable = GetMapResource(*config.MapResource);
  placeMonsters(config, fight);
  deployCompanions(config, fight);
  overrideHitPoints(config, fight);
  return fight;
}

FightData GetArenaInfo(const TestConfig& config) {
  loadTestPlayer(config);
  FightData fight = meta::GetArenaData();
  deployCompanions(config, fight);
  overrideHitPoints(config, fight);
  return fight;
}

FightData GetTestPlunderInfo(const TestConfig& config) {
  loadTestPlayer(config);
  const auto& [rival, buildings, beast] = config.plunder;
  FightData fight = meta::GetPlunderData({.rival = rival, .defenceInfo = buildings});
  // Mercenaries and beast of the base data are dropped, and only the configured beast comes back.
  // Its level is the rival's, its star its own, and without an id it is of kind 1001.
  fight.mercenarys.clear();
  fight.beast = nullptr;
  if (beast) {
    const int kind = beast->has_mercenary_id() ? beast->mercenary_id() : kDefaultBeast;
    fight.beast = std::make_shared<Vo_YongbingXin_Class>(kind, rival.level(), beast->star());
  }
  overrideHitPoints(config, fight);
  return fight;
}

}  // namespace testinputs
