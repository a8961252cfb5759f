/*
 * Draws real maps and looks for holes in their scenery. A glaring layer lies behind the map, so a
 * pixel that still has its colour was covered by nothing. For each map the sheets are loaded, a
 * battlefield is built, the camera goes to two opposite corners, and one frame is drawn and
 * searched at each. The test covers one map for each different resource, then two special maps
 * with their own zoom.
 */
#include <gmock/gmock.h>

#include "../proxy/world.h"
#include "battle/battlefield.h"
#include "battle/character.h"
#include "config/fortress.h"
#include "engine/layer.h"
#include "enginewrap/display.h"
#include "proxy/resourceproxy.h"

namespace {

// Pixels are compared with this exactly, so it has to be a colour that the scenery itself does not
// use.
constexpr Color kNothing{255, 0, 255};

// The widest screen, with a glaring colour behind the map.
struct Scenery : testing::Test, GameWorld {
  Scenery() : GameWorld(854, 480) { scene->addChild(ColorLayer::create(kNothing, display::size())); }

  void expectNoGaps(int folder, int sub, float zoom) {
    // A layout with resource 0 takes the first resource listed for its folder among the special
    // maps.
    const int resource = mapLayout(folder, sub).resource;
    const data::MapSheetsRow& sheets = *data::copy_map_base().find(
        resource ? resource : data::special_map_base().find(folder)->res_id.at(0));
    resourceProxy->LoadMapResource(sheets.name, sheets.num);
    for (const auto* shared : rowsOf(data::copy_map_base(), sheets.shared))
      resourceProxy->LoadMapResource(shared->name, shared->num);

    const auto field = Battlefield::Create({.map = {folder, sub}});
    scene->addChild(field);
    field->camera().SetScaleCamera(zoom);
    constexpr float kHighestView = 700;  // at the top of a jump from the upper ledges
    for (const Point centre : {Point{0, 0}, Point{field->GetMapSize().width, kHighestView}}) {
      field->camera().SetCameraPos(centre);
      // The picture shows the new camera position only after a frame has been drawn.
      director->step();
      const Image picture = screen->picture();
      int gaps = 0;
      // Looks at every second pixel both ways, a quarter of the picture.
      for (int y = 0; y < picture.height; y += 2)
        for (int x = 0; x < picture.width; x += 2) gaps += pixel(picture, x, y) == kNothing;
      EXPECT_EQ(gaps, 0) << folder << "_" << sub << " at x " << centre.x << ", zoom " << zoom;
    }
    // The scene outlives this call, so a field left behind could cover the gaps of the next map.
    field->removeFromParent();
  }
};

TEST_F(Scenery, NoLandHasGapsAtEitherEndWhenZoomedOut) {
  // Maps can share a resource. Each one is drawn only for the first map that uses it.
  std::set<int> seen;
  for (const data::CopyRow& copy : data::copy_config())
    for (int sub = 1; sub <= std::ssize(copy.map); ++sub)
      if (seen.insert(mapLayout(copy.id, sub).resource).second) expectNoGaps(copy.id, sub, 1.7F);
  expectNoGaps(DEFENCE_MAP_FOLDER, 5, DEFENCE_MAP_CAMERA_SCALE);
  expectNoGaps(kArenaMapFolder, 1, 1);
}

}  // namespace
