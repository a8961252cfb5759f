/*
 * Checks where the parts of a map layout come from: values written for a map stand, the generator
 * fills in others, a complete map is left alone, and a file in an added search folder replaces a
 * generated map. Most tests read through mapLayout, which throws for a map that does not exist,
 * while findMapLayout gives an empty result. generateMap is called directly where two results have
 * to be compared.
 */
#include <gmock/gmock.h>

#include <fstream>

#include "../data/shipped.h"
#include "../support/temporaryfolder.h"
#include "battle/map/mapgenerator.h"
#include "battle/map/maplayout.h"
#include "data/copy.h"

namespace {

using Maps = Shipped;

// The member pointer picks the axis, so one function serves x and y. The layer must hold at least
// one sprite, since the minimum of an empty range is undefined.
std::pair<float, float> rangeOf(const std::vector<MapSprite>& layer, float Point::*axis) {
  const auto [least, most] =
      std::ranges::minmax(layer, {}, [&](const MapSprite& s) { return s.position.*axis; });
  return {least.position.*axis, most.position.*axis};
}

TEST_F(Maps, WrittenPartsStandAndTheGeneratorAddsTheRest) {
  const MapLayout& map = mapLayout(1001, 1);
  EXPECT_EQ(map.resource, 1014) << "not the copy's";
  EXPECT_EQ(map.width, 2400);
  EXPECT_EQ(map.front_scene.size(), 10);
  EXPECT_EQ(rangeOf(map.front_scene, &Point::x), std::pair(347.4F, 3208.05F));
  EXPECT_EQ(rangeOf(map.front_scene, &Point::y), std::pair(26.8F, 75.55F));
  // Another map is expected to have the very same front scene, so its sprites are compared whole,
  // not just their number and range.
  EXPECT_EQ(map.front_scene, mapLayout(1004, 2).front_scene);
  EXPECT_EQ(
      map.middle_front_scene.at(0),
      (MapSprite{.name = "lieyanshandidai_stone_2_b.png", .position = {3075.05F, 70.55F}, .rotation = 180}));
  EXPECT_GT(map.middle_front_scene.size(), 1);
  EXPECT_TRUE(map.transport);
  EXPECT_FALSE(mapLayout(1001, 2).transport);
}

// Empty lists are a valid result here and have to stay empty instead of being filled by the
// generator.
TEST_F(Maps, NothingIsAddedToACompleteMap) {
  const MapLayout& map = mapLayout(1024, 3);
  EXPECT_TRUE(map.front_scene.empty() && map.platform.empty() && map.region.empty());
  EXPECT_EQ(map.startpoint, (Point{260.1F, 218.8F}));
  EXPECT_EQ(map.wall, (std::vector<Outline>{{{3756.9F, 175.85F}, {-504.15F, 175.85F}}}));
  EXPECT_EQ(map.monster.size(), 7);
  EXPECT_EQ(map.monster.at(0), (MapMonster{1015, 24015, {1786.45F, 281.5F}}));
}

// The result depends on the folder and part alone, so two calls agree, while the next part of the
// same folder looks different.
TEST_F(Maps, AGeneratedMapIsAlwaysTheSameAndUnlikeTheNext) {
  EXPECT_EQ(generateMap(1097, 1)->middle_scene, generateMap(1097, 1)->middle_scene);
  EXPECT_EQ(generateMap(1097, 1)->monster, generateMap(1097, 1)->monster);
  EXPECT_NE(generateMap(1097, 1)->middle_scene, generateMap(1097, 2)->middle_scene);
}

// Map 1001 has parts 1 and 2, so 0 and 3 are the nearest numbers outside.
TEST_F(Maps, ThereAreNoOthers) {
  for (const auto& [folder, sub] : {std::pair(1001, 0), {1001, 3}, {999, 1}, {6001, 7}, {kArenaMapFolder, 2}})
    EXPECT_FALSE(findMapLayout(folder, sub)) << folder << "_" << sub;
  EXPECT_ANY_THROW(mapLayout(999, 1));
}

// The patch names only a size and a region, written from high to low. The region comes back in
// rising order, and the monsters stay empty, so nothing from the generator is mixed in.
TEST_F(Maps, APatchReplacesAGeneratedMap) {
  const TemporaryFolder patch;
  std::filesystem::create_directories(patch / "resource/data/map");
  std::ofstream(patch / "resource/data/map/1050_1.json")
      << R"([{"width": 1200, "height": 800, "region": [900, 300]}])";
  files->addSearchPath(patch);
  EXPECT_THAT(mapLayout(1050, 1).region, testing::ElementsAre(300, 900));
  EXPECT_TRUE(mapLayout(1050, 1).monster.empty());
}

}  // namespace
