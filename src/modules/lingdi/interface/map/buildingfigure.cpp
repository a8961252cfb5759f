/*
 * Creates a building's animated figure for the territory map and picks the animation that fits its
 * state. newBuildingFigure() takes figure and place from the site table and plays the name from
 * animationOf(). That name reflects the state at the time of the call, so after a change it must
 * be asked for again.
 */
#include "modules/lingdi/interface/map/buildingfigure.h"

#include "modules/lingdi/lingdi_m.h"
#include "modules/lingdi/starups.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"

static bool isAdvWorking() {
  bool working = false;
  // One star-up timer with more than 1 left is enough.
  forEachStarUpTimer([&](const char*, int, int remain) { working = working || remain > 1; });
  return working;
}

// An icon outside 1 to 3 falls back to stage 1, so 0 and 4 both give 1.
static int stageOf(Manor building) {
  const int stage = Row(manorModel->row(building))->icon;
  return stage >= 1 && stage <= 3 ? stage : 1;
}

const data::ManorSiteRow* siteOf(Manor building) { return data::manor_site().find(namesOf(building).key); }

std::string animationOf(Manor building) {
  const auto workIf = [](bool working) { return working ? "work" : "idle"; };
  // A figure "abc" at stage 2 gives "abc_2", or "abc_2_work" while working.
  const auto staged = [&](int stage, bool working) {
    return zarn::format("%s_%d%s", siteOf(building)->figure, stage, working ? "_work" : "");
  };
  switch (building) {
    case Manor::Castle:
      return staged(stageOf(building), false);
    case Manor::SoulAlter:
      return staged(stageOf(building), isAdvWorking());
    case Manor::HeroAltar:
      return staged(1, false);
    case Manor::Plunder:
    case Manor::Medical:
      return staged(3, manorModel->isManorWorking(building));
    case Manor::DamnFactory:
      return workIf(manorModel->getManorIsUpgrading(building) || manorModel->getDamnTimeAll() > 1);
    case Manor::Elves:
      return workIf(manorModel->getManorIsUpgrading(building));
    case Manor::Skill:
      return "work";
    default:
      // A mine works from level 1 on; other buildings that reach this case stay idle.
      return workIf(isMine(building) && manorModel->level(building) > 0);
  }
}

std::shared_ptr<EffectFigure> newBuildingFigure(Manor building) {
  const data::ManorSiteRow& site = *siteOf(building);
  // The figure's resources are loaded before the animation is created from them.
  resourceProxy->LoadCharacterResource(site.figure);
  auto figure = uiManager->newStudioAnimation(site.figure, site.at);
  figure->playAnimationWithStr(animationOf(building));
  return figure;
}
