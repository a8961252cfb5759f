/*
 * Draws the building being placed, with markers for its footprint, arrows at its sides and a menu
 * to confirm. The constructor adds the parts under fixed names, and dress() brings them all in
 * line with what is carried, whether its place is valid and which areas are covered. The layer
 * takes its size from the picture first, since markers, arrows and menu are all laid out from that
 * size.
 */
#include "modules/yaosai/interface/draglayer.h"

#include <algorithm>

#include "engine/nineslice.h"
#include "proxy/uimanager.h"

namespace {

constexpr float kArrowDistance = 24, kButtonGap = 8;
constexpr float kMarkerRim = 4;  // so that it shows around a brick, which fills its footprint
constexpr double kBlinkSeconds = 0.51;
constexpr Color kDimmed{163, 163, 163};

// From the lower left cell of the footprint on.
void cover(Node& marker, Size area) {
  // The rim is added on both sides: a footprint of 100 by 50 gets a marker of 108 by 58, placed at
  // its middle, (50, 25).
  marker.setContentSize({area.width + 2 * kMarkerRim, area.height + 2 * kMarkerRim});
  marker.setPosition(area.width / 2, area.height / 2);
}

}  // namespace

DragLayer::DragLayer() {
  setName("dragLayer");
  const auto add = [this](const char* name, const std::shared_ptr<Node>& node) {
    node->setName(name);
    addChild(node);
  };
  // The order of adding is the order of drawing: the markers lie under the picture, the warning
  // and the menu over it.
  add("excludeSpaceSprite", NineSlice::create("ui_defense_rejection.png"));
  add("occupySpaceSprite", NineSlice::create("ui_defense_Takeup.png"));
  add("unOccupySpaceSprite", NineSlice::create("ui_defense_Takeup_Cannot.png"));
  add("dragSprite", picture_);
  add("warningIcon", Sprite::create("ui_defense_Takeup_Cannot02.png"));
  const auto leftArrow = Sprite::create("ui_defense_direction.png");
  leftArrow->setFlipX(true);
  add("lefticon", leftArrow);
  add("rightIcon", Sprite::create("ui_defense_direction.png"));
  add("buildConfirmMenu", uiManager->CreatePane("yaosai", "fort_confirm"));
}

void DragLayer::dress(const Carried& carried, bool valid, const std::vector<Rect>& covered) {
  picture_->show(carried.building);
  // Must come before the two calls below, which read this size back.
  setContentSize(picture_->getContentSize());
  showMarkers(carried.building.kind->exclude_space, valid);
  placeButtons(carried, valid, covered);

  Sprite& sprite = picture_->sprite();
  if (!carried.isLifted()) {
    // The blinking may stop at its dimmed end, so the color is reset as well.
    sprite.stopAllActions();
    sprite.setColor({});
  } else if (sprite.countActions() == 0) {
    using namespace action;
    // Started only when no action runs, so repeated calls during a drag do not set the blinking
    // back to its beginning. One round takes 1.02 seconds.
    sprite.runAction(forever(sequence({tintTo(kBlinkSeconds, kDimmed), tintTo(kBlinkSeconds, {})})));
  }
}

void DragLayer::showMarkers(data::GridSize excluded, bool valid) {
  const float cell = DefenceGrid(display::width()).DEFENCE_GRID_WIDTH;
  cover(*find("excludeSpaceSprite"),
        {cell * static_cast<float>(excluded.width), cell * static_cast<float>(excluded.height)});
  // Without this, a kind that excludes no space would still show the bare rim, 8 by 8.
  find("excludeSpaceSprite")->setVisible(excluded.width > 0 && excluded.height > 0);

  const auto [width, height] = getContentSize();
  for (const char* name : {"occupySpaceSprite", "unOccupySpaceSprite"}) cover(*find(name), {width, height});
  find("occupySpaceSprite")->setVisible(valid);
  find("unOccupySpaceSprite")->setVisible(!valid);
  find("warningIcon")->setVisible(!valid);
  find("warningIcon")->setPosition(width / 2, height / 2);
  find("lefticon")->setPosition(-kArrowDistance, height / 2);
  find("rightIcon")->setPosition(width + kArrowDistance, height / 2);
}

// Above the footprint, or below it where the screen ends or a menu lies; never beyond the sides of the
// building's screen.
void DragLayer::placeButtons(const Carried& carried, bool valid, const std::vector<Rect>& covered) {
  const auto menu = find("buildConfirmMenu");
  menu->setVisible(!carried.isLifted());
  find("confirm_icon")->setGray(!valid);

  const Size own = getContentSize(), size = menu->getContentSize();
  const fortress::Cell cell = carried.building.cell;
  const float cellWidth = own.width / static_cast<float>(carried.building.kind.size().width);
  // The left edge of the building's screen, measured from the building. With cells 40 wide, a
  // first row of 20 and the building at row 23, it is -120.
  const float left = static_cast<float>(fortress::firstRow(cell.screen()) - cell.row) * cellWidth;
  const float right = left + fortress::gridWidthNum * cellWidth;
  // Centered over the building, then pushed inside its screen: a menu of 200 over a building of
  // 120 starts at -40, but at 0 when the building stands at the left edge. The clamp needs a menu
  // no wider than the screen.
  const float x = std::clamp((own.width - size.width) / 2, left, right - size.width);
  // In the coordinates of the layer's parent, to be compared with the display and the covered
  // areas; the menu's own position below is relative to the layer.
  const Rect above{getPosition().x + x, getPosition().y + own.height + kButtonGap, size.width, size.height};
  const bool fitsAbove = above.top() <= display::height() &&
                         std::ranges::none_of(covered, [&](const Rect& place) { return place.meets(above); });
  // Below, the menu's height counts too: with a height of 60 it starts at -68.
  menu->setPosition(x, fitsAbove ? own.height + kButtonGap : -kButtonGap - size.height);
}
