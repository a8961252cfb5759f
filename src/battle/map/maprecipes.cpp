/*
 * Turns table cells into the rows from which maps are generated. Each overload of `read` fills one
 * kind of row or one nested piece of it: a land holds bands of scenery, a hand-written map part
 * holds runs of sprites, and both share `readLayers` because their layers have the same names.
 * Values that would break the later generation are reported here through `in.fail`, so the
 * generator doesn't test them again.
 */
#include "battle/map/maprecipes.h"

#include "battle/map/mapcells.h"
#include "data/tables.h"
#include "zarn/text.h"

// "senlin_tree_{1,2}" stands for senlin_tree_1.png and senlin_tree_2.png.
static std::vector<std::string> readFrames(data::Cells& in) {
  std::string pattern;
  in("frames", pattern);
  const auto open = pattern.find('{'), close = pattern.find('}');
  // Without an opening brace the whole pattern is one name.
  if (open == std::string::npos) return {pattern + ".png"};
  // Refuses a missing closing brace, one that comes before the opening brace, and an empty pair.
  if (close == std::string::npos || close <= open + 1) in.fail("has frames with broken braces");

  // Only the first pair of braces is expanded, and the text on both sides of it is kept:
  // "a_{1,2}_b" gives a_1_b.png and a_2_b.png.
  std::vector<std::string> frames;
  for (const std::string& part : zarn::split(pattern.substr(open + 1, close - open - 1), ","))
    frames.push_back(pattern.substr(0, open) + part + pattern.substr(close + 1) + ".png");
  return frames;
}

static void read(data::Cells& in, SceneryBand& band) {
  band.frames = readFrames(in);
  in("size", band.size)("foot", band.foot)("scale", band.scale, 1)("gap", band.gap, {})("rows", band.rows, 1);
  // `addTiles` steps by the scaled width less a small overlap, so a width near zero would keep its
  // loop from advancing. A width of 480 at scale 0.02 is 9.6 and is refused.
  if (band.size.width * band.scale < 10) in.fail("is too narrow");
  // An empty gap is valid and marks tiles that join. Two equal values give a constant distance.
  if (!band.gap.empty() && (band.gap.size() != 2 || band.gap[0] < 0 || band.gap[1] < band.gap[0]))
    in.fail("has a gap that is no range");
}

static void read(data::Cells& in, SpriteRun& run) {
  run.frames = readFrames(in);
  in("count", run.count, 1)("x", run.x)("y", run.y);
  // The scale is read first because it is the default of scaleY: a lone 0.5 shrinks both axes.
  in("scale", run.look.scaleX, 1)("scaleY", run.look.scaleY, run.look.scaleX);
  in.maybe("flipX", run.look.isFlipX).maybe("flipY", run.look.isFlipY).maybe("rotation", run.look.rotation);
  // `addRun` takes the front and back of both lists, so neither may be empty; a single value
  // serves as both ends.
  if (run.x.empty() || run.y.empty()) in.fail("has no position");
}

template <class Row>
static void readLayers(data::Cells& in, Row& row) {
  in.maybe("back_scene", row.back_scene).maybe("middle_mid_scene", row.middle_mid_scene);
  in.maybe("middle_front_scene", row.middle_front_scene).maybe("middle_scene", row.middle_scene);
  in.maybe("front_scene", row.front_scene);
}

static void read(data::Cells& in, LandRow& row) {
  in("id", row.id)("height", row.height, 960)("hills", row.hills, 0)("ledges", row.ledges, 0);
  readLayers(in, row);
}

static void read(data::Cells& in, LineupRow& row) {
  constexpr float kUsuallyApart = 510;
  in("id", row.id)("kinds", row.kinds)("plain", row.plain, false)("apart", row.apart, kUsuallyApart);
  if (row.kinds.empty()) in.fail("has no kind of monster");
}

static void read(data::Cells& in, PackRow& row) { in("id", row.id)("role", row.role)("count", row.count); }

static void read(data::Cells& in, MapPartRow& row) {
  in("id", row.id)("maps", row.maps).maybe("complete", row.complete).maybe("continued", row.continued);
  in.maybe("width", row.layout.width)
      .maybe("height", row.layout.height)
      .maybe("resource", row.layout.resource);
  // The runs go into the row itself, since the layers of `row.layout` hold finished sprites.
  readLayers(in, row);
  readMapContent(in, row.layout);
}

// `data::tables` is dereferenced at each call of these accessors, so it must be set before the
// first.
const data::Table<LandRow>& map_land() { return data::tables->get<LandRow>("map_land"); }
const data::Table<LineupRow>& map_lineup() { return data::tables->get<LineupRow>("map_lineup"); }
const data::Table<PackRow>& map_pack() { return data::tables->get<PackRow>("map_pack"); }
const data::Table<MapPartRow>& map_part() { return data::tables->get<MapPartRow>("map_part"); }
