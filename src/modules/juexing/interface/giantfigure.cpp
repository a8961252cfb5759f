/*
 * Draws the giant of the player's hero, scaled to its place, and the picture with the name of its
 * stage. At stage 0 the figure borrows the look of stage 1 in a dark tint.
 */
#include "modules/juexing/interface/giantfigure.h"

#include <algorithm>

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
  // No giant also means no skeleton, so the one test below covers both, and the place stays empty.
  const auto skeleton = giant ? skeletons->find(data::gaint_config_base().find(hero)->avatar) : nullptr;
  if (!skeleton) return;
  const Size room = place.getContentSize();
  // Each stage below the top takes off 0.06: two stages below, the giant has 0.88 of the full
  // size.
  const float share = 1 - kGrowthPerStage * static_cast<float>(Vo_Juexing_Class::kTopStar - look);
  float width = skeleton->size.width;  // with what it holds: a staff is wider than its bearer
  for (const auto& part : skeleton->parts) width = std::max(width, part.frame->size.width);
  // The smaller ratio wins, so neither side outgrows the room: 1.5 by height and 2 by width gives
  // 1.5.
  giant->setScale(share * std::min(room.height / skeleton->size.height, room.width / width));
  giant->setPosition(room.width / 2, 0);
  if (stage == 0) giant->setColor(kShadow);
  place.addChild(giant);
}

void showStageName(Sprite& text, int stage) {
  setDisplayFrame(text, IconManager::GaintGetLevelIcon(stage));
  text.setGray(stage == 0);
}
