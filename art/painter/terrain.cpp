// Paints the page of the world map that the steps of chart.cpp have planned.
#include <algorithm>
#include <cmath>
#include <cstdint>

#include "chart.h"

using Place = Chart::Place;

namespace {

// A soft step: 0 up to level - soft, 0.5 at the level, 1 from level + soft. With level 1 and the
// usual softness it climbs from 0.5 to 1.5.
double above(double value, double level, double soft = 0.5) {
  return std::clamp((value - level) / (2 * soft) + 0.5, 0.0, 1.0);
}

// A value that is computed every few points of the page, and interpolated in between.
class Field {
 public:
  // The two extra columns and rows make up for rounding down and give the last cell a neighbour to
  // interpolate with. A page 101 wide has 52 columns; x = 100.9 falls into column 50 and also
  // reads column 51.
  template <class Measure>
  Field(const Easel& e, Measure measure)
      : columns_(static_cast<int>(e.w / kCell) + 2), rows_(static_cast<int>(e.h / kCell) + 2) {
    for (int row = 0; row < rows_; ++row)
      for (int column = 0; column < columns_; ++column)
        values_.push_back(measure(Place{column * kCell, row * kCell}));
  }

  // Weighs the four values around the place. y may lie above the page, as paintSea looks upwards
  // from each pixel, and then counts as 0; x has to lie on the page.
  double operator()(double x, double y) const {
    x /= kCell;
    y = std::max(0.0, y / kCell);
    const int column = static_cast<int>(x), row = static_cast<int>(y);
    const double* at = &values_[std::min(row, rows_ - 2) * columns_ + column];
    const double upper = at[0] + (at[1] - at[0]) * (x - column);
    const double lower = at[columns_] + (at[columns_ + 1] - at[columns_]) * (x - column);
    return upper + (lower - upper) * (y - row);
  }

 private:
  static constexpr double kCell = 2;
  int columns_, rows_;
  std::vector<double> values_;
};

// Lays a colour over every pixel; `shade` gives it for a place, clear where nothing changes.
template <class Shade>
void wash(Easel& e, Shade shade) {
  // Cairo must finish its own drawing before the bytes are touched, and be told afterwards that
  // they changed.
  cairo_surface_flush(e.surface);
  const int width = cairo_image_surface_get_width(e.surface),
            height = cairo_image_surface_get_height(e.surface);
  const double points = e.w / width;
  // The pointer runs on from row to row, so rows must have four bytes a pixel and no padding.
  auto* byte = cairo_image_surface_get_data(e.surface);
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x, byte += 4) {
      const Colour colour = shade((x + 0.5) * points, (y + 0.5) * points);
      // In the order in which a little-endian machine holds cairo's pixels. The last one draws
      // alpha toward opaque, so the sum stays right for premultiplied colours: a byte of 100 under
      // full white at 0.5 becomes 177.
      const double channels[] = {colour.b, colour.g, colour.r, 1};
      for (int i = 0; i < 4 && colour.a > 0; ++i)
        byte[i] = static_cast<std::uint8_t>(byte[i] +
                                            (std::clamp(channels[i], 0.0, 1.0) * 255 - byte[i]) * colour.a);
    }
  }
  cairo_surface_mark_dirty(e.surface);
}

// The water, and the cliffs that rise from it.
void paintSea(Easel& e, const Step& step, const Field& inland) {
  // `inland` is positive on land and falls below 0 out in the water. A cliff is the land's outline
  // drawn down by `drop`: a pixel belongs to it when there is land at most that far above it.
  const Colour sea = e.colour(step.option("sea", "sea")), foam = e.colour(step.option("foam", "white"));
  const Colour deep = lit(sea, -0.24), shallow = mix(sea, foam, 0.3);
  const Colour rock = e.colour(step.option("cliff", "earth")), darkRock = lit(rock, -0.42);
  const double drop = step.option("drop", 10.0);
  const Chart& chart = *e.chart;
  // The noise is stretched sideways and pressed flat for waves; the one for crags is stretched
  // upright.
  const Field swell(e, [&](Place p) {
    return chart.noise({p.x * 0.4, p.y * 2}, 26) + chart.noise(p, 120) * 0.4;
  });
  const Field crags(e, [&](Place p) { return chart.noise({p.x * 3, p.y * 0.3}, 17); });
  wash(e, [&](double x, double y) {
    double near = -1e9, height = 0;  // of the cliff at this pixel, from 1 at its top
    // Samples the column above the pixel. Right under the land's edge nearly all samples hit land
    // and `height` nears 1; at the foot only the topmost does, which gives about 1/7. Pixels well
    // inland or far out skip this.
    for (double up = drop; up >= 0 && inland(x, y) < 2 && inland(x, y) > -drop * 3; up -= drop / 6) {
      near = std::max(near, inland(x, y - up));
      height += above(inland(x, y - up), 0, 2) / 7;
    }
    // Takes both ends again, since the loop may have been skipped or have lost its last sample to
    // rounding.
    near = std::max({near, inland(x, y), inland(x, y - drop)});
    Colour colour = mix(deep, sea, above(near, -60, 50));
    // Shallow water comes in two halves, the outer with an edge that the swell bends, the inner
    // with a smooth one.
    colour = mix(colour, shallow, 0.5 * above(near + swell(x, y) * 3, -22) + 0.5 * above(near, -10));
    colour = mix(colour, foam, 0.16 * above(swell(x, y), 0.74, 0.03) + 0.7 * above(near + swell(x, y), -3.5));
    // A height of 0.5 gives 0.4 of the light rock, or 0.7 in a crag.
    const Colour face =
        mix(darkRock, rock, std::clamp(height + 0.3 * above(crags(x, y), 0.1, 0.1) - 0.1, 0.0, 1.0));
    return mix(colour, face, above(near, -0.8));
  });
}

void paintLand(Easel& e, const Step& step, const Field& inland) {
  const Colour grass = e.colour(step.option("land", "grass")), patch = e.colour(step.option("patch", "leaf"));
  const Colour shore = e.colour(step.option("shore", "sand")), road = e.colour(step.option("road", "sand"));
  const Colour rim = lit(e.colour(step.option("cliff", "earth")), -0.3), verge = lit(road, -0.3);
  const Colour bright = lit(grass, 0.12);
  const double beach = step.option("beach", 5.0);
  const Chart& chart = *e.chart;
  // The large noise makes the shapes, the two weaker ones fray their edges.
  const Field fields(
      e, [&](Place p) { return chart.noise(p, 110) + chart.noise(p, 37) * 0.4 + chart.noise(p, 12) * 0.12; });
  const Field grain(e, [&](Place p) { return chart.noise(p, 7); });
  // Below 0 on the road and on the place around each stop, an ellipse 33 points to each side and
  // about 24 up and down, centred 12 points below the stop. The noise makes the edge uneven.
  const Field offRoad(e, [&](Place p) {
    double distance = chart.road.distance(p);
    for (const Place stop : chart.stops)
      distance = std::min(distance, std::hypot(stop.x - p.x, (stop.y + 12 - p.y) * 1.35) - 33);
    return distance + chart.noise(p, 15) * 1.8;
  });
  wash(e, [&](double x, double y) {
    const double depth = inland(x, y), field = fields(x, y), way = offRoad(x, y);
    // The alpha below would be 0 from -0.8 down, so this only saves work for the water.
    if (depth < -1) return Colour{0, 0, 0, 0};
    // Almost hard edges in two stages: a field of 0.3 is half patch, one of 0.6 wholly.
    Colour colour = mix(grass, patch, 0.5 * above(field, 0.1, 0.012) + 0.5 * above(field, 0.5, 0.012));
    colour = mix(colour, bright, above(-field, 0.45, 0.012));
    colour = mix(colour, patch, 0.4 * above(grain(x, y), 0.72, 0.06));
    // The fields shift the beach's edge: with a beach of 5, grass starts at a depth of 3.5 where
    // the field is 0.5, and at 6.5 where it is -0.5.
    colour = mix(shore, colour, above(depth + field * beach * 0.6, beach));
    // The verge reaches 1.6 further out than the road, which must come after it to leave just a
    // border.
    colour = mix(colour, verge, 0.7 * above(-way, -1.6));
    colour = mix(colour, mix(road, verge, 0.3 * above(grain(x, y), 0.6, 0.08)), above(-way, 0));
    // Comes after the road, so that the dark rim runs on across it.
    colour = mix(rim, colour, above(depth, 1));
    colour.a = above(depth, -0.3);
    return colour;
  });
}

// Bridges along the whole road. The land, which is painted later, covers them where there is land.
void paintPlanks(Easel& e, const Step& step) {
  const Colour wood = e.colour(step.option("bridge", "leather"));
  // Each stroke uses up the path, so the next starts anew at the road's first place.
  const auto stroke = [&](Colour colour, double width, double down) {
    for (const Place place : e.chart->road.line) cairo_line_to(e.c, place.x, place.y + down);
    setColour(e.c, colour);
    cairo_set_line_width(e.c, width);
    cairo_stroke(e.c);
  };
  cairo_save(e.c);
  cairo_set_line_join(e.c, CAIRO_LINE_JOIN_ROUND);
  stroke(e.colour("ink/30"), 22, 7);
  stroke(lit(wood, -0.5), 24, 0);
  // Planks of 5 with gaps of 1.4; the wider dark stroke beneath shows in the gaps and along both
  // sides.
  const double planks[] = {5, 1.4};
  cairo_set_dash(e.c, planks, 2, 0);
  stroke(lit(wood, 0.15), 19, 0);
  cairo_restore(e.c);
}

// Each is painted 100 points high and then scaled, so that small things have thin lines.
void paintThings(Easel& e) {
  auto& things = e.chart->things;
  // What stands lower on the page is nearer and covers what is behind it; equals keep their
  // planned order.
  std::ranges::stable_sort(things, {}, [](const Chart::Thing& thing) { return thing.foot.y; });
  const auto page = std::tuple(e.w, e.h, e.seed);
  for (const auto& [foot, wide, high, look, flat] : things) {
    if (!flat)
      paintGlow(e.c, foot.x + wide * 0.1, foot.y - high * 0.06, wide * 0.52, high * 0.17, e.colour("ink/45"));
    cairo_save(e.c);
    cairo_translate(e.c, foot.x - wide / 2, foot.y - high);
    cairo_scale(e.c, high / 100, high / 100);
    // A thing 60 wide and 40 high gets a frame of 150 by 100, which the scale of 0.4 brings back
    // to its size.
    e.w = 100 * wide / high;
    e.h = 100;
    // Each seed follows from the last, so a thing added further up the page changes the seeds of
    // those after it.
    e.seed = e.seed * 1664525 + 1013904223;
    const bool isDrawing = e.studio.drawings.knows(Step(look).verb);
    e.paint(isDrawing ? look + "size=1 line=" + std::to_string(std::clamp(100 / high, 0.9, 2.6)) : look);
    cairo_restore(e.c);
  }
  // Later steps need the frame and seed of the page again.
  std::tie(e.w, e.h, e.seed) = page;
}

}  // namespace

// terrain [sea= foam= cliff= shore= land= patch= road= bridge=] [drop=10] [beach=5]: colours, the height of
// the cliffs and the width of the shore.
void paintTerrain(Easel& e, const Step& step) {
  // Computed once for sea and land, so that their edges meet. The sea comes first because it
  // colours every pixel.
  const Field inland(e, [&](Place place) { return e.chart->inland(place); });
  paintSea(e, step, inland);
  paintPlanks(e, step);
  paintLand(e, step, inland);
  paintThings(e);
}
