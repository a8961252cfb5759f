/*
 * Lays a fortress out as one long strip, and moves the whole node to the left to bring a screen
 * into view. A grid of buildings goes into show(), which keeps one picture per uid and matches
 * them to the grid. Rows count to the right and columns upwards, and the two conversions between
 * cells and points share the same origin, lowered so that the top column fits the display.
 * Dragging and sliding both set the node's x, so each stops a running slide first.
 */
#include "modules/yaosai/shared/fortressview.h"

#include <algorithm>

#include "battle/fortress.h"
#include "battle/map/maplayout.h"
#include "battle/stage.h"
#include "config/battle.h"
#include "data/mercenary.h"
#include "native/hero.h"
#include "proxy/loader.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "util/qualitymgr.h"
#include "zarn/log.h"

using fortress::Building;
using fortress::Cell;

namespace {

constexpr double kSlideSeconds = 0.3;
constexpr float kGuardScale = 0.75F;

// A higher brick covers a lower one, and a brick its left neighbour.
int orderOf(const Building& building) {
  // Rows up to 75 keep the columns apart: column 2 ends at 2 * 75 + 75 = 225 and column 3 starts
  // at 226. The result has to stay below defence_build_order.
  constexpr int kMostRows = 75;
  return building.kind == ID_BRICK ? building.cell.column * kMostRows + building.cell.row
                                   : defence_build_order;
}

}  // namespace

std::shared_ptr<FortressView> FortressView::ofRival(
    int castleLevel, const google::protobuf::RepeatedPtrField<pb::Building>& entries) {
  fortress::Grid grid(fortress::screensOf(castleLevel));
  for (const pb::Building& entry : entries) {
    const Building building = fortress::fromWire(entry);
    // Still being built or upgraded, or hidden by its kind. An unknown kind has no row to ask, so
    // exists() comes first; such an entry goes on to grid.add, whose refusal is logged.
    if (building.remain > 0 || (building.kind.exists() && building.kind->disvisible)) continue;
    if (!grid.add(building)) vellog("skipped a fortress building: %s", entry);
  }
  const auto view = std::make_shared<FortressView>(grid.screens());
  view->show(grid);
  view->addDragging();
  return view;
}

// cells_ must be declared before lowered_, which is computed from it. If the upper edge of the top
// column lies at 700 on a display 640 high, everything moves down by 60; if it fits, by 0.
FortressView::FortressView(int buildingScreens)
    : screens_(buildingScreens),
      cells_(display::width()),
      lowered_(std::max(
          0.0F, cells_.Get_Position_By_Row_Column(1, fortress::kTopColumn + 1).y - display::height())) {
  // The map and the module's resources have to be there before addScenery() makes sprites from
  // them.
  loader::LoadMap(DEFENCE_MAP_NAME, DEFENCE_MAP_NUM);
  resourceProxy->LoadResourceByModule("yaosai");
  setName("fortress");
  setContentSize({offsetOf(guardScreen()) + display::width(), display::height()});
  addScenery();
}

void FortressView::addScenery() {
  const auto scenery = Node::create();
  const float scale = 1 / DEFENCE_MAP_CAMERA_SCALE;
  scenery->setScale(scale);
  // The scaled kFirstCell is taken off so that this point of the layout falls on the left end of
  // the strip at ground level.
  scenery->setPosition(Point{0, groundLevel()} - Fortress::kFirstCell * scale);  // without a raider's way in
  addMapLayers(*scenery, mapLayout(DEFENCE_MAP_FOLDER, screens_ + 1));           // whose end is out of sight
  addChild(scenery, -1);

  // The gate that the guard defends.
  const auto gate = Sprite::create("ui_defense_gate.png");
  gate->setAnchor({1, 0});
  gate->setScale(cells_.DEFENCE_MAP_SCALE);
  gate->setPosition(getContentSize().width, groundLevel() - 6);
  addChild(gate, defence_build_order - 1);
}

void FortressView::addDragging() {
  const auto touches = TouchLayer::create();
  touches->onBegan = [this](const Touch& touch) {
    fingerX_ = touch.place.x;
    // Claims the touch, so that its moves arrive here too.
    return true;
  };
  touches->onMoved = [this](const Touch& touch) {
    // The exchange hands back the old place while storing the new one: from 100 to 130 the strip
    // moves by 30.
    panBy(touch.place.x - std::exchange(fingerX_, touch.place.x));
  };
  addChild(touches, -1);
}

void FortressView::show(const fortress::Grid& grid) {
  // Pictures whose building has left the grid go from the node and the map alike.
  std::erase_if(pictures_, [&grid](const auto& entry) {
    if (grid.find(entry.first)) return false;
    entry.second->removeFromParent();
    return true;
  });
  for (const auto& [uid, building] : grid.buildings()) {
    // A new uid gets an empty entry here, which is filled at once.
    auto& picture = pictures_[uid];
    if (!picture) {
      picture = std::make_shared<BuildingPicture>();
      picture->setName(zarn::format("building%d", static_cast<int>(uid)));
      addChild(picture);
    }
    picture->show(building);
    picture->setPosition(get_position_by_grid(building.cell));
    // A z that was changed from outside, as for a drag, is set back here.
    if (picture->getZ() != orderOf(building)) picture->setZ(orderOf(building));
  }
}

std::shared_ptr<BuildingPicture> FortressView::pictureOf(fortress::Uid uid) const {
  return pictures_.contains(uid) ? pictures_.at(uid) : nullptr;
}

void FortressView::showGuard(int mercenary, int star) {
  // The old guard goes before the lookup, so an unknown kind leaves the place empty.
  if (guard_) guard_->removeFromParent();
  const auto* kind = data::mercenary_all_base().find(mercenary);
  const auto figure = kind ? uiManager->CreateBeastShow(mercenary, kGuardScale) : nullptr;
  // No figure also covers a null kind, which is why kind may be dereferenced below.
  if (!figure) return;
  const auto plate = uiManager->CreatePane("yaosai", "fort_guard_plate");
  plate->get<Label>("m_guardLabel")->setString(say(kind->name));
  plate->get<Label>("m_guardLabel")->setColor(qualitymgr::qualityToColor(kind->quality));
  plate->get<Label>("m_guardLevelLabel")->setString(std::to_string(star));
  plate->setAnchorCounts(true);
  plate->setPosition(0, -18);

  const auto guard = Node::create();
  guard->setName("guard");
  guard->setPosition(offsetOf(guardScreen()) + display::width() / 2, groundLevel());
  guard->addChild(figure);
  guard->addChild(plate);
  addChild(guard, defence_build_order);
  guard_ = guard;
}

float FortressView::offsetOf(int screen) const {
  // The rows of the screens before it, in points: screen 2 is offset by the rows of screen 1.
  return static_cast<float>(fortress::lastRow(screen - 1)) * cells_.DEFENCE_GRID_WIDTH;
}

void FortressView::panBy(float distance) {
  // A slide still running would pull the strip away from the finger.
  stopAction(slide_);
  // x runs from minus the guard screen's offset to 0: with an offset of 900, a pan by -50 from
  // -880 ends at -900.
  setPosition(std::clamp(getPosition().x + distance, -offsetOf(guardScreen()), 0.0F), 0);
}

void FortressView::slideTo(int screen) {
  stopAction(slide_);
  slide_ = runAction(action::moveTo(kSlideSeconds, {-offsetOf(screen), 0}, action::Ease::out));
}

Point FortressView::get_position_by_grid(Cell cell) const {
  return cells_.Get_Position_By_Row_Column(cell.row, cell.column) - Point{0, lowered_};
}

Cell FortressView::get_grid_by_position(Point place) const {
  const Point origin = get_position_by_grid({1, 1});
  // A corner a little left of its cell still counts as in it, by a fortieth of the display's
  // width.
  const float x = place.x + 0.025F * display::width();
  const float margin = x < display::width() ? origin.x : 0;  // only the first screen has one
  // The cast cuts towards zero and rows start at 1: 90 points over cells of 40 give 2.25, so row
  // 3. Nothing is clamped, and a place outside the strip can yield a cell that the grid lacks.
  return {static_cast<int>((x - margin) / cells_.DEFENCE_GRID_WIDTH) + 1,
          static_cast<int>((place.y - origin.y) / cells_.DEFENCE_GRID_WIDTH) + 1};
}
