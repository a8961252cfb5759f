/*
 * Shows HUD pieces and award windows of the battle without a battle behind them, and starts a
 * crowded dungeon fight. The pieces and awards open through openWindow, with place shifting a
 * piece from the centre of the screen. The dungeon takes the usual fight data of a copy and
 * exchanges its monsters before sending it by event.
 */
#include "battle/map/maplayout.h"
#include "config/zorder.h"
#include "enginewrap/display.h"
#include "harness/windows.h"
#include "modules/juese/juese_m.h"
#include "modules/zhandou/events.h"
#include "modules/zhandou/shared/arenabars.h"
#include "modules/zhandou/shared/fightbuilders.h"
#include "modules/zhandou/shared/magicrow.h"
#include "modules/zhandou/spare/hud.h"
#include "modules/zhandou/spare/windows.h"
#include "valueobject/guaiwu_vo.h"
#include "zarn/facade.h"

namespace {

template <class Piece, class... Args>
Weak<Piece> place(Point fromCentre, Args&&... args) {
  const auto piece = openWindow<Piece>(ZORDER_NOTICE, std::forward<Args>(args)...);
  piece->setPosition(display::center() + fromCentre);
  return piece;
}

void showHudPieces() {
  // A copy of the current role, which stands on both sides of the arena bars.
  const auto hero = std::make_shared<Vo_Juese_Class>(roleModel->GetCurrentRole());
  // Opened first, so that it lies under the pieces that share its z-order.
  openWindow<ColorLayer>(ZORDER_NOTICE, Color{60, 70, 90}, display::size());
  openWindow<ArenaBars>(ZORDER_NOTICE, hero, hero);
  openWindow<MonsterWarning>(ZORDER_NOTICE)->UpdateMonsterWarning({}, {{2000, 0}, {0, -600}});
  place<MagicRow>({0, -100}, nullptr);
  place<TimePanel>({-200, -20}, 95);
  place<LootColumn>({200, 90}, std::vector<LootColumn::Loot>{{"ui_icon_props_103.png", 500},
                                                             {"ui_icon_props_106.png", 80}});
  const auto stars = place<StarPanel>({0, 40});
  stars->ShowStar(StarPanel::left);
  stars->SetRedTime(3725);
}

// The first monsters of a copy, many times over and close to the hero.
void startCrowdedDungeon() {
  constexpr int kCrowd = 24;
  constexpr float kNearest = 150, kGap = 25;
  FightData fight = meta::GetFightData(Vo_Fuben_Class(1003), 1);
  // Takes the copy's own monsters out and leaves the list empty for the crowd.
  const auto kinds = std::exchange(fight.monster, {});
  for (int i = 0; i < kCrowd; ++i) {
    // The index wraps around: with three kinds, the fourth monster is of the first kind again. The
    // copy must have at least one monster, and the cast relies on each being a Vo_Guaiwu_Class.
    const auto& kind = static_cast<const Vo_Guaiwu_Class&>(*kinds[i % kinds.size()].vo);
    // The distances run from 150 to 725, as 150 + 25 * 23.
    const Point ahead{kNearest + kGap * static_cast<float>(i), 100};
    // Each monster gets a value object of its own, so none shares its state with another. The
    // start point is that of copy 1003, map 1, and must match the fight data above.
    fight.monster.push_back(
        {std::make_shared<Vo_Guaiwu_Class>(kind), mapLayout(1003, 1).startpoint.value() + ahead});
  }
  notify(Event::EVENT_FIGHT_ENTER_DIRECTLY, fight);
}

void showCopyAward() {
  // The third condition gives no flag and keeps the default, next to two that are met.
  const CopyAward::Pass pass{
      95, {{{say("副本通关"), true}, {say("通关时间少于4分钟"), true}, {say("血量高于50%")}}}};
  openWindow<CopyAward>(ZORDER_NOTICE, 500, pass);
}

}  // namespace

HarnessWindows zhandouWindows() {
  return {
      {"dungeon", startCrowdedDungeon},
      {"battle-pieces", showHudPieces},
      {"battle-upgrades", [] { openWindow<UpgradeList>(ZORDER_NOTICE); }},
      {"battle-cards", [] { openWindow<CardDraw>(ZORDER_NOTICE); }},
      {"battle-award", [] { openWindow<PlainAward>(ZORDER_NOTICE, 500); }},
      {"battle-copy-award", showCopyAward},
  };
}
