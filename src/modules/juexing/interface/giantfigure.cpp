#include "modules/juexing/interface/giantfigure.h"

#include "modules/juese/juese_m.h"
#include "native/hero.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "valueobject/juexing_vo.h"

static constexpr float kGrowthPerStage = 0.06F;
static constexpr Color kShadow{52, 36, 52};

void showGiant(Node& place, int stage) {
  place.removeAllChildren();
  const int hero = roleModel->GetCurrentRole().id, look = std::max(stage, 1);
  const auto giant = uiManager->CreateGiantShow(hero, look);
  const auto skeleton = giant ? skeletons->find(data::gaint_config_base().find(hero)->avatar) : nullptr;
  if (!skeleton) return;
  const Size room = place.getContentSize();
  const float share = 1 - kGrowthPerStage * static_cast<float>(Vo_Juexing_Class::kTopStar - look);
  giant->setScale(share * room.height / skeleton->size.height);
  giant->setPosition(room.width / 2, 0);
  if (stage == 0) giant->setColor(kShadow);
  place.addChild(giant);
}

void showStageName(Sprite& text, int stage) {
  setDisplayFrame(text, IconManager::GaintGetLevelIcon(stage));
  text.setGray(stage == 0);
}
