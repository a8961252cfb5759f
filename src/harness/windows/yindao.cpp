/*
 * Starts the first battle on its boss map by event, and shows a caption of the opening drama.
 */
#include "harness/windows.h"
#include "modules/diyichangzhandou/diyichangzhandou_m.h"
#include "modules/diyichangzhandou/events.h"
#include "modules/yindao/shared/narration.h"
#include "modules/zhandou/shared/fightbuilders.h"
#include "zarn/facade.h"

namespace {

constexpr int kFirstBattle = 7001, kBossMap = 2;

// The fight data is built for map 2 directly, so the map before it need not be played.
void enterBossMap() {
  notify(Event::EVENT_NEWBIE_FIGHT_ENTER_DIRECTLY,
         meta::GetNewbieData(Vo_Fuben_Class(kFirstBattle), kBossMap));
}

}  // namespace

HarnessWindows yindaoWindows() {
  return {{"first-battle", enterBossMap},
          {"caption", [] { black_word::newGuide({.text = NewbieModel::GetNewbieWord("drama1")}); }}};
}
