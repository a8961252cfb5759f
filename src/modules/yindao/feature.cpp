#include "modules/yindao/yindao_c.h"
#include "modules/yindao/yindao_m.h"
#include "modules/yindao/yindao_s.h"
#include "ui/gamequeries.h"

void makeYindao(Owner& game) {
  game.make<GuideModel>();
  game.make<GuideService>();
  game.make<GuideController>();
  gameQueries->isGuiding = [] { return guideModel && guideModel->GetIsGuide(); };
}
