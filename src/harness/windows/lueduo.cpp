/*
 * Opens raid windows on made-up data: a battle against a fortress assembled here, the accounts of
 * a raid, and the report list. For the battle, raidSampler fills a PlunderTarget, has
 * meta::GetPlunderData turn it into fight data and sends that by event.
 */
#include "config/fortress.h"
#include "config/zorder.h"
#include "harness/windows.h"
#include "modules/lueduo/events.h"
#include "modules/lueduo/spare/windows.h"
#include "modules/zhandou/shared/fightbuilders.h"
#include "zarn/facade.h"

namespace {

// Every kind of building, on two screens.
void raidSampler() {
  constexpr int kCastle = 5, kLevel = 30;
  constexpr struct {
    int kind, row, column;
  } kBuildings[] = {
      {ID_FREEZEN_TRAP, 1, 3}, {ID_BOOM_BALLOON, 2, 4}, {ID_SPRING_TRAP, 3, 3},     {ID_BOOM_TRAP, 4, 3},
      {ID_BRICK, 6, 3},        {ID_GOBLIN, 6, 5},       {ID_SPIDER, 9, 3},          {ID_MAGIC_EYE, 11, 3},
      {ID_BOX, 14, 3},         {ID_STAB, 16, 3},        {ID_FOLLOW_BALLOON, 18, 6}, {ID_BATHOLE, 21, 3},
      {ID_DRAGON, 23, 3},      {ID_ARROW, 25, 3},       {ID_BRICK, 29, 3},          {ID_BOX, 29, 5}};
  PlunderTarget target;
  target.rival.set_town_level(kCastle);
  target.rival.set_level(kLevel);
  for (const auto& [kind, row, column] : kBuildings) {
    pb::Building& building = target.defenceInfo.emplace_back();
    // emplace_back has already grown the list, so its size numbers the buildings from 1 to 16.
    // Bricks and boxes occur twice, so the kind alone would not tell the buildings apart.
    building.set_monster_id(static_cast<int>(target.defenceInfo.size()));
    building.set_id(kind);
    building.set_level(1);
    building.set_row(row);
    building.set_column(column);
  }
  notify(Event::EVENT_PLUNDER_FIGHT_TEST, meta::GetPlunderData(target));
}

void showAccounts() {
  // Filled by hand in the place of the message that ends a raid.
  pb::plunder::onOver loot;
  loot.set_silver(12800);
  loot.set_jewel(9600);
  loot.set_element(450);
  loot.set_score(16);
  openWindow<RaidAccounts>(ZORDER_NOTICE, nullptr)->RefreshData(loot, 2);
}

}  // namespace

HarnessWindows lueduoWindows() {
  return {{"raid", raidSampler},
          {"raid-accounts", showAccounts},
          {"raid-reports", [] { openWindow<RaidReportList>(ZORDER_NOTICE); }}};
}
