/*
 * Draws one fortress building as a node: its sprite, a badge with its level and, while it works, a
 * bar with the time left. show() sizes the node to the footprint first, and the later positions
 * are measured from that box. showTimer() reads the box back, so it has to run after the sizing.
 * The bar is made on demand and held weakly, while the sprite and the badge last as long as the
 * node.
 */
#include "modules/yaosai/shared/buildingpicture.h"

#include <algorithm>

#include "config/color.h"
#include "formula/share.h"
#include "modules/yaosai/yaosai_m.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"

constexpr float kBarScale = 0.85F;
constexpr int kUnbuiltOpacity = 170;

BuildingPicture::BuildingPicture() : level_(Label::create("", {.size = 14, .color = cl_defence_yellow})) {
  sprite_->setAnchor({0.5, 0});
  addChild(sprite_);
  level_->setName("level");
  level_->setPosition(badge_->getBoundingBox().width / 2, badge_->getBoundingBox().height / 2);
  badge_->addChild(level_);
  addChild(badge_);
}

void BuildingPicture::show(const fortress::Building& building) {
  const DefenceGrid cells(display::width());
  const auto [width, height] = building.kind.size();
  const Size box{cells.DEFENCE_GRID_WIDTH * static_cast<float>(width),
                 cells.DEFENCE_GRID_WIDTH * static_cast<float>(height)};
  setContentSize(box);

  setDisplayFrame(*sprite_, DefenceModel::GetBuildPicName(building.kind.id, building.level));
  sprite_->setScale(cells.DEFENCE_MAP_SCALE);
  sprite_->setPosition(box.width / 2, -2 * cells.DEFENCE_MAP_SCALE);
  // Translucent stands for a first construction. A built one that works on its next level stays
  // opaque.
  sprite_->setOpacity(building.isWorking() && !building.isBuilt() ? kUnbuiltOpacity : 255);

  badge_->setVisible(building.isBuilt() && building.kind.maxLevel() > 1);
  level_->setString(zarn::format("Lv.%d", building.level));
  badge_->setPosition(box.width / 2, 9);
  showTimer(building);
}

void BuildingPicture::showTimer(const fortress::Building& building) {
  if (!building.isWorking()) {
    // The weak bar_ empties once the parent lets go of the bar, so a later timer makes a new one.
    if (bar_) bar_->removeFromParent();
    return;
  }
  if (!bar_) {
    const auto bar = uiManager->CreatePane("zhujiemian", "main_loading");
    bar->setName("buildBar");
    bar->setAnchorCounts(true);
    bar->setScale(kBarScale * display::fix_x_scale());
    addChild(bar);
    bar_ = bar;
  }
  // Above it, unless something may stand there or the screen ends, and within its screen.
  const Size box = getContentSize();
  const float cell = box.width / static_cast<float>(building.kind.size().width);
  // The left edge of the screen as seen from the node: for a building in the third row of its
  // screen it is -2 cells.
  const float left =
      static_cast<float>(fortress::firstRow(building.cell.screen()) - building.cell.row) * cell;
  const float half = bar_->getBoundingBox().width / 2;
  // The bar must not be wider than a screen, or the bounds cross, which std::clamp does not allow.
  const float x = std::clamp(box.width / 2, left + half, left + fortress::gridWidthNum * cell - half);
  const bool atTop = building.cell.column + building.kind.size().height >= fortress::kTopColumn;
  bar_->setPosition(x, building.kind == ID_BRICK || atTop ? box.height / 2 : box.height + 12);
  const int total = building.next().time;
  // The bar fills as time passes: with 100 in total and 25 remaining it shows the share of 75 in
  // 100.
  bar_->get<LoadingBar>("loadingbar1")->SetPercentage(shareOf(total - building.remain, total));
  bar_->get<TimeShow>("timer1")->SetNum(building.remain);
}
