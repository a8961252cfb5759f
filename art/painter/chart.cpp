// Steps that make a page of the world map. `chart` comes first and `terrain` last; those between only plan.
#include "chart.h"

#include <algorithm>
#include <cmath>
#include <sstream>

#include "nature.h"

using Place = Chart::Place;

namespace {

constexpr double kBend = 0.16;  // how far the game bends the row of dots between two icons
constexpr double kStopRadius = 36;

// "x,y,x,y", with y growing upwards as in the game.
std::vector<Place> places(const Easel& e, std::string text, double shift = 0) {
  std::ranges::replace(text, ',', ' ');
  std::istringstream in(text);
  std::vector<Place> all;
  for (double x, y; in >> x >> y;) all.push_back({x + shift, e.h - y});
  return all;
}

void addArc(std::vector<Place>& line, Place from, Place to, double bend) {
  const double dx = to.x - from.x, dy = to.y - from.y;
  for (int i = 0; i <= 8; ++i) {
    const double t = i / 8.0, aside = bend * 4 * t * (1 - t);
    line.push_back({from.x + dx * t + dy * aside, from.y + dy * t - dx * aside});
  }
}

// How far a thing would be from the road and its stops.
double clearance(const Chart& chart, const Chart::Thing& thing) {
  const Place middle{thing.foot.x, thing.foot.y - thing.high * 0.4};
  double room = std::min(chart.road.distance(thing.foot), chart.road.distance(middle)) - thing.wide * 0.3;
  for (const Place stop : chart.stops)
    room = std::min(room, std::hypot(stop.x - middle.x, stop.y - middle.y) - kStopRadius - thing.wide * 0.2);
  return room;
}

// How far it would be from the things that are there.
double elbowRoom(const Chart& chart, const Chart::Thing& thing) {
  double room = 1e9;
  for (const auto& other : chart.things) {
    const bool dwarfed = other.high > thing.high * 1.6;
    const double dy = other.foot.y - (dwarfed ? other.high * 0.15 : 0) - thing.foot.y;
    const double apart = dwarfed ? other.wide * 0.5 : (other.wide + thing.wide) * 0.24;
    room = std::min(room, std::hypot(other.foot.x - thing.foot.x, dy * 1.2) - apart);
  }
  return room;
}

// chart STOPS [from=STOPS] [to=STOPS] [side=STOPS] [reach=80] [rough=30]: land on both sides of a road
// through the stops, `reach` points wide. The road comes from the page before and leads to the next. Side
// stops get land, but no road. With isles=1 only the stops have land around them.
void chart(Easel& e, const Step& step) {
  e.chart = std::make_shared<Chart>();
  Chart& chart = *e.chart;
  chart.seed = e.seed;
  chart.rough = step.option("rough", 30.0);
  chart.stops = places(e, step.at(0));
  chart.road.radius = 9;
  auto& line = chart.road.line;

  for (std::size_t i = 1; i < chart.stops.size(); ++i)
    addArc(line, chart.stops[i - 1], chart.stops[i], i % 2 ? kBend : -kBend);
  const double reach = step.option("reach", 80.0);
  if (step.option("isles", 0.0) == 0) chart.land.push_back({line, reach});
  for (const Place stop : chart.stops) chart.land.push_back({{stop}, reach});
  for (const Place stop : places(e, step.option("side")))
    chart.land.push_back({{stop}, std::min(reach, 56.0)});

  if (const auto before = places(e, step.option("from"), -e.w); !before.empty()) {
    std::vector<Place> entry;
    addArc(entry, before.back(), chart.stops.front(), -kBend);
    line.insert(line.begin(), entry.begin(), entry.end());
  }
  if (const auto after = places(e, step.option("to"), e.w); !after.empty())
    addArc(line, chart.stops.back(), after.front(), -kBend);
}

// river RADIUS PLACES: water through the land; a lake has one place. The road crosses it on planks.
void river(Easel& e, const Step& step) {
  e.chart->water.push_back({places(e, step.at(1)), step.number(0, 14)});
}

// landmark PLACE HEIGHT STEP...: one thing that stands at that place, with land under it unless afloat=1.
void landmark(Easel& e, const Step& step) {
  const double high = step.number(1, 100);
  const Place foot = places(e, step.at(0)).at(0);
  const bool afloat = step.option("afloat", 0.0) > 0;
  e.chart->things.push_back({foot, high * step.option("aspect", 1.0), high, step.rest(2), afloat});
  if (!afloat) e.chart->land.push_back({{{foot.x, foot.y - high * 0.12}}, high * 0.5 + 12});
}

// grove COUNT HEIGHT STEP... [aspect=1] [afloat=1] [clump=0]: at most this number of things beside the road.
// They stand together in the parts of the page where chance is above `clump`; at -1 they are everywhere.
void grove(Easel& e, const Step& step) {
  Chart& chart = *e.chart;
  const auto kind = static_cast<unsigned>(chart.things.size());
  Chance chance(e.seed + kind * 7919);
  const bool afloat = step.option("afloat", 0.0) > 0;
  const double clump = step.option("clump", -1.0), aspect = step.option("aspect", 1.0);
  const std::string look = step.rest(2);
  int left = static_cast<int>(step.number(0, 10));
  for (int tries = 0; tries < 4000 && left > 0; ++tries) {
    const double high = step.number(1, 40) * chance(0.78, 1.15);
    const Chart::Thing thing{
        {chance(20, e.w - 20), chance(high * 0.6, e.h + 4)}, high * aspect, high, look, afloat};
    if (chart.noise({thing.foot.x + kind * 37.0, thing.foot.y}, 130) < clump) continue;
    if (clearance(chart, thing) < 0 || elbowRoom(chart, thing) < (clump > -1 ? 0 : high * 0.5)) continue;
    const double inland = chart.inland(thing.foot);
    if (afloat ? inland > -high * 0.6 - 12 : inland < 6 + thing.wide * 0.3) continue;
    chart.things.push_back(thing);
    --left;
  }
}

// peak COLOUR [cap=COLOUR]: one mountain, whose foot melts into the ground. It needs aspect=2.
void peak(Easel& e, const Step& step) {
  Chance chance(e.seed);
  const Colour snow = e.colour(step.option("cap", "snow"));
  cairo_push_group(e.c);
  mountain(e.c, e.w / 2, e.h, e.h * 0.96, e.colour(step.at(0, "slate")), step.has("cap") ? &snow : nullptr,
           chance);
  cairo_set_operator(e.c, CAIRO_OPERATOR_DEST_OUT);
  setFade(e.c, 0, e.h * 0.78, 0, e.h, {{0, 0, 0, 0}, {0, 0, 0, 1}});
  cairo_paint(e.c);
  cairo_pop_group_to_source(e.c);
  cairo_paint(e.c);
}

// seam: a bank of cloud from top to bottom, which hides where two pages meet.
void seam(Easel& e, const Step&) {
  Chance chance(e.seed);
  for (double y = -10; y < e.h + 20; y += 7) {
    const double radius = e.w * chance(0.16, 0.3);
    paintGlow(e.c, e.w * chance(0.4, 0.6), y, radius * 1.2, radius, e.colour("snow/80"));
  }
}

double hashed(unsigned seed, int x, int y) {
  unsigned mixed = seed + static_cast<unsigned>(x) * 374761393U + static_cast<unsigned>(y) * 668265263U;
  mixed = (mixed ^ mixed >> 13) * 1274126177U;
  return (mixed ^ mixed >> 16) / 2147483648.0 - 1;
}

}  // namespace

double Chart::Stroke::distance(Place place) const {
  double least = 1e18;
  for (std::size_t i = 0; i < line.size(); ++i) {
    const Place a = line[i], b = line[std::min(i + 1, line.size() - 1)];
    const double dx = b.x - a.x, dy = b.y - a.y, px = place.x - a.x, py = place.y - a.y;
    const double t = std::clamp((px * dx + py * dy) / (dx * dx + dy * dy + 1e-9), 0.0, 1.0);
    least = std::min(least, (px - dx * t) * (px - dx * t) + (py - dy * t) * (py - dy * t));
  }
  return std::sqrt(least) - radius;
}

double Chart::noise(Place place, double scale) const {
  const double x = place.x / scale + 100, y = place.y * 1.4 / scale + 100;
  const int column = static_cast<int>(x), row = static_cast<int>(y);
  const auto ease = [](double t) { return t * t * (3 - 2 * t); };
  const auto along = [&](int at) {
    return std::lerp(hashed(seed, column, at), hashed(seed, column + 1, at), ease(x - column));
  };
  return std::lerp(along(row), along(row + 1), ease(y - row));
}

double Chart::inland(Place place) const {
  const double fine = noise(place, 34) * 0.36 + noise(place, 13) * 0.12;
  double depth = -1e9;
  for (const Stroke& stroke : land) depth = std::max(depth, -stroke.distance(place));
  depth += rough * (noise(place, 90) * 0.7 + fine);
  const Place astray{place.x + noise(place, 70) * 20, place.y + noise(place, 83) * 16};
  for (const Stroke& stroke : water) depth = std::min(depth, stroke.distance(astray) + fine * 9);
  for (const Place stop : stops)
    depth = std::max(depth, kStopRadius + fine * 9 - std::hypot(stop.x - place.x, stop.y + 6 - place.y));
  return depth;
}

const Steps chartSteps = {{"chart", chart}, {"river", river}, {"landmark", landmark},   {"grove", grove},
                          {"peak", peak},   {"seam", seam},   {"terrain", paintTerrain}};
