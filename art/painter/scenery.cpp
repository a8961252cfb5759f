// Steps that paint landscape. Each frame looks different, because its name is the seed of the random numbers.
#include <algorithm>
#include <cmath>
#include <optional>
#include <stdexcept>

#include "look.h"
#include "nature.h"

namespace {

// rocks COLOUR [cap=COLOUR] [count=5] [high=1]: a heap of stones along the foot of the frame, with snow or
// moss on it.
void rocks(Easel& e, const Step& step) {
  Chance chance(e.seed);
  const int count = step.option("count", std::max(1.0, std::round(e.w / e.h * 1.7)));
  const double high = e.h * step.option("high", 1.0);
  for (int row = 0; row < 2; ++row) {
    for (int i = 0; i < count + row; ++i) {
      const double rx = e.w / (count + 1) * chance(0.62, 0.8) * (row ? 0.62 : 1);
      const double ry = high * (row ? chance(0.2, 0.34) : chance(0.42, 0.56));
      const double x = std::clamp((i + 0.5) / (count + row) * e.w + chance(-0.1, 0.1) * rx, rx * 1.08 + 2,
                                  e.w - rx * 1.08 - 2);
      const double y = e.h - ry * 0.6 - 2;
      stone(e.c, x, y, rx, ry, lit(e.colour(step.at(0, "stone")), row ? -0.06 : 0.0), chance, 1.4);
      if (const std::string cap = step.option("cap", ""); !cap.empty()) {
        cairo_save(e.c);
        const double top = y - ry * 0.95;
        trace(e.c, {{'C',
                     {x - rx * 0.72, top + ry * 0.42, x - rx * 0.42, top + ry * 0.02, x + rx * 0.1,
                      top - ry * 0.05, x + rx * 0.62, top + ry * 0.26, x + rx * 0.34, top + ry * 0.34,
                      x + rx * 0.12, top + ry * 0.56, x - rx * 0.12, top + ry * 0.34, x - rx * 0.42,
                      top + ry * 0.62}}});
        fillLit(e.c, e.colour(cap), 0);
        cairo_restore(e.c);
      }
    }
  }
}

// The height of a land line at a place from 0 to 1: 0 at both ends, so that any two pieces join.
double land(double at, const double (&waves)[7]) {
  double sum = 0;
  for (int k = 0; k < 7; ++k) sum += waves[k] * std::sin(M_PI * (k + 1) * at);
  return sum;
}

// Two rows of mountains, whose feet vanish in the haze.
void peaks(Easel& e, Colour colour, Colour haze, std::optional<Colour> snow, double foot, double height,
           Chance& chance) {
  cairo_t* c = e.c;
  for (const double far : {0.4, 0.0}) {  // those behind are paler
    const Colour rock = mix(colour, haze, far), white = mix(snow.value_or(colour), haze, far);
    const Colour* cap = snow ? &white : nullptr;
    cairo_push_group(c);
    for (const double x : {0.0, e.w}) {  // the same at the ends of all pieces, so that any two fit together
      Chance same(static_cast<unsigned>(height * 9973));
      if (far == 0) mountain(c, x, foot, height * 0.9, rock, cap, same);
    }
    for (double x = height * chance(1.2, 1.7); x < e.w - height * 1.2; x += height * chance(0.8, 1.5))
      mountain(c, x, foot, height * chance(0.72, 1) * (1 + far / 2), rock, cap, chance);
    cairo_set_operator(c, CAIRO_OPERATOR_ATOP);
    setFade(c, 0, foot - height * 0.7, 0, foot, {{haze.r, haze.g, haze.b, 0}, haze});
    cairo_paint(c);
    cairo_pop_group_to_source(c);
    cairo_paint(c);
  }
}

// ridge COLOUR LINE HEIGHT [hills | peaks | pines | leaves | towers | rough] [cap=COLOUR] [foot=COLOUR]: land
// that begins at LINE of the frame's height (0 is above) with things of HEIGHT on it, and fades into
// the colour of its foot.
void ridge(Easel& e, const Step& step) {
  const Colour colour = e.colour(step.at(0));
  const double line = step.number(1, 0.5) * e.h, height = step.number(2, 0.2) * e.h;
  const std::string kind = step.at(3, "hills"), capInk = step.option("cap", ""),
                    footInk = step.option("foot", "");
  const Colour haze = footInk.empty() ? lit(colour, -0.2) : mix(colour, e.colour(footInk), 0.7);
  Chance chance(e.seed ^ static_cast<unsigned>(line * 77 + height));
  double waves[7];
  for (int k = 0; k < 7; ++k) waves[k] = chance(-1, 1) / ((k + 1) * 1.1);
  auto crest = [&](double x) { return line - land(x / e.w, waves) * height * (kind == "hills" ? 0.8 : 0.4); };

  cairo_t* c = e.c;
  if (kind == "peaks") {
    const std::optional<Colour> snow = capInk.empty() ? std::nullopt : std::optional(e.colour(capInk));
    peaks(e, colour, haze, snow, line + height * 0.3, height, chance);
  }
  auto grow = [&](auto thing, double apart) {
    for (double x = height * 0.5; x < e.w - height * 0.5; x += height * apart * chance(0.5, 1.2))
      thing(c, x, crest(x) + 4, height * chance(0.4, 0.85), lit(colour, chance(-0.08, 0.06)));
    for (const double x : {0.0, e.w}) thing(c, x, line + 4, height * 0.7, colour);
  };
  if (kind == "towers") grow(house, 0.3);
  if (kind == "pines") grow(pine, 0.22);
  cairo_new_path(c);
  const double pace = kind == "rough" ? 14 : 4;
  for (double x = 0; x < e.w + pace; x += pace) {
    const bool end = x == 0 || x >= e.w;
    cairo_line_to(c, std::min(x, e.w),
                  (end ? line : crest(x)) + (kind == "rough" && !end ? chance(-0.2, 0.2) * height : 0));
  }
  cairo_path_t* top = cairo_copy_path(c);
  cairo_line_to(c, e.w, e.h);
  cairo_line_to(c, 0, e.h);
  const Colour near = kind == "peaks" ? mix(colour, haze, 0.6) : kind == "pines" ? lit(colour, -0.1) : colour;
  setFade(c, 0, line - height * 0.2, 0, std::min(e.h, line + height * 2.5), {near, haze});
  cairo_fill(c);
  if (kind == "hills" || kind == "rough") {
    cairo_append_path(c, top);
    setColour(c, lit(colour, 0.2));
    cairo_set_line_width(c, 1.6);
    cairo_stroke(c);
  }
  cairo_path_destroy(top);
  if (kind == "leaves") grow(bush, 0.4);
}

// Limits painting to a piece of ground. Below `rimTop` it has a dark rim, so that it can be seen before its
// background.
void clipTo(Easel& e, const std::vector<double>& corners, double rimTop) {
  cairo_save(e.c);
  cairo_rectangle(e.c, 0, rimTop, e.w, e.h);
  cairo_clip(e.c);
  trace(e.c, {{'P', corners}});
  e.setInk("ink");
  cairo_set_line_width(e.c, 5);
  cairo_stroke(e.c);
  cairo_restore(e.c);
  trace(e.c, {{'P', corners}});
  cairo_clip(e.c);
}

// Limits painting to a piece of ground that floats in the air.
void clipToIsland(Easel& e, double top, Chance& chance) {
  std::vector<double> corners{3,       top + 2, 14,      top - 9, e.w - 14,
                              top - 9, e.w - 3, top + 2, e.w - 3, top + 14};
  for (double at = 0.93; at > 0.05; at -= 0.086) {
    const double depth = (e.h - top - 18) * std::sqrt(std::sin(M_PI * at)) * chance(0.62, 1);
    corners.insert(corners.end(), {e.w * at, top + 14 + depth});
  }
  corners.insert(corners.end(), {3, top + 14});
  clipTo(e, corners, top + 13);  // the turf has its own edge
}

// Limits painting to a cliff that rises from the frame's foot and falls off steeply at its right.
void clipToCliff(Easel& e, double top, Chance& chance) {
  std::vector<double> corners{-9, e.h + 9, -9, top - 9, e.w - 26, top - 9, e.w - 12, top + 3};
  for (double at = 0.1; at < 0.97; at += 0.12) {
    const double out = e.w - chance(4, 17) * (1.2 - at);
    corners.insert(corners.end(), {out, top + (e.h - top) * at, out - 5, top + (e.h - top) * (at + 0.05)});
  }
  corners.insert(corners.end(), {e.w - 4, e.h + 9});
  clipTo(e, corners, top);
}

// ground COLOUR [cap=COLOUR] [top=0.2] [rise=POINTS] [floating=1] [cliff=1]: what figures stand on; left and
// right ends join. With `rise` it has a hill, whose slopes run from 60 to 300 points off either end.
void ground(Easel& e, const Step& step) {
  const Colour colour = e.colour(step.at(0));
  const double top = step.option("top", 0.16) * e.h, rise = step.option("rise", 0.0);
  const auto surface = [&](double x) {
    return top - rise * std::clamp((std::min(x, e.w - x) - 60) / 240, 0.0, 1.0);
  };
  Chance chance(e.seed);
  cairo_t* c = e.c;
  if (step.option("floating", 0.0) > 0) clipToIsland(e, top, chance);
  if (step.option("cliff", 0.0) > 0) clipToCliff(e, top, chance);
  std::vector<double> soil{e.w, e.h, 0, e.h};
  for (const double x : {0.0, 60.0, 300.0, e.w - 300, e.w - 60, e.w})
    soil.insert(soil.end(), {x, surface(x)});
  trace(c, {{'P', soil}});
  setFade(c, 0, top, 0, e.h, {lit(colour, 0.08), lit(colour, -0.45)});
  cairo_fill(c);
  for (double y = top - rise + 16; y < e.h + 20; y += 24) {  // laid stones, smaller and darker with depth
    for (double x = chance(20, 34); x < e.w - 20; x += chance(30, 64)) {
      if (y < surface(x) + 16) continue;
      const double r = chance(9, 19);
      trace(c, {{'C',
                 {x - r, y, x - r * 0.6, y - r * 0.5, x + r * 0.5, y - r * 0.55, x + r, y, x + r * 0.4,
                  y + r * 0.45, x - r * 0.5, y + r * 0.42}}});
      Colour pebble = lit(colour, chance(-0.12, 0.16) - 0.3 * std::max(0.0, y - top) / e.h);
      pebble.a = 0.75;
      fillLit(c, pebble, 0);
    }
  }
  const std::string cap = step.option("cap", "");
  if (cap.empty()) return;
  // Wider than the frame and always as high at its sides, so that pieces join without a step or a line.
  std::vector<double> edge{-4, top - 4, 0, top - 4}, light;
  for (double x = 12; x < e.w - 6; x += 14) edge.insert(edge.end(), {x, surface(x) - chance(1, 8)});
  edge.insert(edge.end(), {e.w, top - 4, e.w + 4, top - 4});
  light = edge;
  edge.insert(edge.end(), {e.w + 4, top + 14, e.w, top + 14});
  for (double x = e.w - 9; x > 4; x -= 11) edge.insert(edge.end(), {x, surface(x) + chance(6, 22)});
  edge.insert(edge.end(), {0, top + 14, -4, top + 14});
  const Colour turf = e.colour(cap);
  trace(c, {{'P', edge}});
  setColour(c, turf);
  cairo_fill_preserve(c);
  setColour(c, lit(turf, -0.35));
  cairo_set_line_width(c, 2);
  cairo_stroke(c);
  trace(c, {{'p', light}});
  setColour(c, lit(turf, 0.35));
  cairo_set_line_width(c, 3);
  cairo_stroke(c);
}

// One tree as high as the frame, while it is painted.
struct Tree {
  cairo_t* c;
  double w, h;
  double x, trunk;  // the middle of the trunk and half its width
  Colour leaf, bark;
  std::optional<Colour> snow;
  Chance& chance;
};

void growTrunk(const Tree& t) {
  const double x = t.x, h = t.h, trunk = t.trunk;
  trace(t.c,
        {{'M', {x - trunk * 2.1, h - 2}},
         {'Q', {x - trunk * 0.9, h * 0.95, x - trunk * 0.9, h * 0.7, x - trunk * 0.8, h * 0.4, x, h * 0.2}},
         {'Q',
          {x + trunk * 0.7, h * 0.4, x + trunk * 0.8, h * 0.7, x + trunk, h * 0.95, x + trunk * 2.2, h - 2}},
         {'Z', {}}});
  fillLit(t.c, t.bark, 1.6);
}

// A tier of a pine, which hangs in points.
void traceBoughs(const Tree& t, double y, double r, double up) {
  const double x = t.x;
  trace(t.c, {{'M', {x + r, y}},
              {'Q', {x + r * 0.35, y - up * 0.35, x, y - up, x - r * 0.35, y - up * 0.35, x - r, y}}});
  for (int i = 1; i <= 5; ++i) {
    const double along = i * 0.4 - 1, sag = up * 0.12 * (1 - along * along);
    trace(t.c, {{'Q', {x + r * (along - 0.2) * 0.9, y + sag - up * 0.17, x + r * along, y + sag}}});
  }
  cairo_close_path(t.c);
}

void growPine(const Tree& t) {
  for (int i = 0; i < 6; ++i) {
    const double y = t.h * (0.84 - i * 0.125), r = t.w * (0.45 - i * 0.06), up = t.h * (0.3 - i * 0.02);
    traceBoughs(t, y, r, up);
    fillLit(t.c, lit(t.leaf, i * 0.025 - 0.1), 1.3);
    if (!t.snow) continue;
    traceBoughs(t, y - up * 0.2, r * 0.7, up * 0.8);
    fillLit(t.c, *t.snow, 0);
  }
}

void growBareBranches(const Tree& t) {
  for (int i = 0; i < 7; ++i) {
    const double side = i % 2 ? 1 : -1, y = t.h * (0.62 - i * 0.07), r = t.w * t.chance(0.24, 0.44);
    cairo_move_to(t.c, t.x, y);
    cairo_curve_to(t.c, t.x + side * r * 0.4, y - t.h * 0.05, t.x + side * r * 0.7, y - t.h * 0.04,
                   t.x + side * r, y - t.h * t.chance(0.1, 0.22));
    setColour(t.c, lit(t.bark, side < 0 ? 0.1 : -0.2));
    cairo_set_line_width(t.c, t.trunk * (0.9 - i * 0.09));
    cairo_set_line_cap(t.c, CAIRO_LINE_CAP_ROUND);
    cairo_stroke(t.c);
  }
}

void growPalm(const Tree& t) {
  const double x = t.x, r = t.w * 0.48, y = t.h * 0.25;
  // How far a frond reaches, how high it bends and where its tip hangs; those behind come first.
  const double fronds[][3] = {{0.6, 1, -0.4}, {1, 1.2, 0.16}, {0.76, 0.85, 0.66}};
  double light = -0.12;
  for (const auto& [reach, bend, tip] : fronds) {
    for (const double side : {-r, r}) {
      trace(t.c, {{'M', {x, y}},
                  {'Q', {x + side * reach * 0.45, y - r * bend, x + side * reach, y + r * tip}},
                  {'Q', {x + side * reach * 0.6, y - r * (bend * 0.42 - 0.1), x, y + r * 0.12}},
                  {'Z', {}}});
      fillLit(t.c, lit(t.leaf, light), 1.4);
      light += 0.035;
    }
  }
  for (const double side : {-0.06, 0.05}) {
    trace(t.c, {{'O', {x + t.w * side, y + r * 0.12, t.w * 0.05}}});
    fillLit(t.c, lit(t.bark, -0.1), 1.2);
  }
}

void growLeaves(const Tree& t) {
  const double x = t.x, w = t.w, h = t.h;
  std::vector<Tuft> crown;
  for (int i = 0; i < 16; ++i) {
    const double turn = M_PI * (0.5 + 1.236 * i), far = 0.27 * std::sqrt(1 - i / 16.0),
                 r = std::min(w, h * 0.8) * t.chance(0.15, 0.2);
    crown.push_back({x + std::cos(turn) * w * far, h * 0.33 + std::sin(turn) * h * far * 0.7 + r * 0.1, r});
  }
  std::sort(crown.begin(), crown.end(), [](auto& a, auto& b) { return a.y < b.y; });
  foliage(t.c, crown, t.leaf, 1.6);
  if (!t.snow) return;
  trace(t.c, {{'C',
               {x - w * 0.34, h * 0.24, x - w * 0.2, h * 0.08, x + w * 0.04, h * 0.03, x + w * 0.24, h * 0.12,
                x + w * 0.12, h * 0.2, x - w * 0.1, h * 0.17}}});
  fillLit(t.c, *t.snow, 0);
}

// tree COLOUR [leaves | pine | palm | bare] [snow=COLOUR]: one tree as high as the frame.
void tree(Easel& e, const Step& step) {
  const std::string kind = step.at(1, "leaves"), snow = step.option("snow", "");
  Chance chance(e.seed);
  const Tree t{.c = e.c,
               .w = e.w,
               .h = e.h,
               .x = e.w * chance(0.46, 0.54),
               .trunk = std::min(e.w * 0.09, e.h * 0.05),
               .leaf = e.colour(step.at(0, "leaf")),
               .bark = e.colour(step.option("bark", "bark")),
               .snow = snow.empty() ? std::nullopt : std::optional(e.colour(snow)),
               .chance = chance};
  growTrunk(t);
  if (kind == "pine") return growPine(t);
  if (kind == "bare") return growBareBranches(t);
  if (kind == "palm") return growPalm(t);
  growLeaves(t);
}

// bricks COLOUR [size=26]: masonry over the whole frame.
void bricks(Easel& e, const Step& step) {
  const Colour colour = e.colour(step.at(0, "stone"));
  const double high = step.option("size", 26.0);
  Chance chance(e.seed);
  cairo_save(e.c);
  cairo_rectangle(e.c, 0, 0, e.w, e.h);
  cairo_clip(e.c);
  setColour(e.c, lit(colour, -0.5));
  cairo_paint(e.c);
  const int across = std::max(1.0, std::round(e.w / (high * 2.1)));
  const double wide = e.w / across;
  int row = 0;
  for (double y = 0; y < e.h; y += high, ++row) {
    for (int i = -1; i <= across; ++i) {
      const double x = (i + (row % 2) * 0.5) * wide;
      if (x < -wide * 0.6 || x > e.w - wide * 0.4) continue;
      trace(e.c, {{'R', {x + 1.5, y + 1.5, wide - 3, high - 3, 3}}});
      fillLit(e.c, lit(colour, chance(-0.1, 0.07)), 0);
    }
  }
  cairo_restore(e.c);
}

// clouds COLOUR [LINE] [COUNT] [size=1] [shade=COLOUR]: side by side, and clear of the frame's sides.
void clouds(Easel& e, const Step& step) {
  Chance chance(e.seed * 31);
  const Colour colour = e.colour(step.at(0, "white/80")), light{colour.r, colour.g, colour.b, 1};
  const Colour shade = e.colour(step.option("shade", "sky+20"));
  const int count = step.number(2, 4);
  cairo_push_group(e.c);
  for (int i = 0; i < count; ++i) {
    const double high = std::min(e.w / 4.4, e.h * chance(0.07, 0.14) * step.option("size", 1.0));
    const double x = std::clamp(e.w * (i + chance(0.3, 0.7)) / count, high * 2.1, e.w - high * 2.1);
    const double y = e.h * (step.number(1, 0.3) + (i % 2 ? 1 : -1) * chance(0.02, 0.1));
    cloud(e.c, x, std::max(high + 2, y), high, light, shade, chance);
  }
  cairo_pop_group_to_source(e.c);
  cairo_paint_with_alpha(e.c, colour.a);
}

// waves COLOUR: open water with light on it.
void waves(Easel& e, const Step& step) {
  const Colour colour = e.colour(step.at(0, "sea"));
  Chance chance(e.seed);
  for (double y = 6; y < e.h; y += 7 + y * 0.03) {
    for (double x = chance(0, 40); x < e.w - 30; x += chance(40, 110)) {
      const double r = std::min(chance(8, 26), e.w - x - 4);
      cairo_move_to(e.c, x, y);
      cairo_curve_to(e.c, x + r * 0.3, y - 3, x + r * 0.7, y - 3, x + r, y);
      Colour shine = lit(colour, chance(0.1, 0.5));
      shine.a = 0.6;
      setColour(e.c, shine);
      cairo_set_line_width(e.c, 1.8);
      cairo_stroke(e.c);
    }
  }
}

// arches [COLOUR]: a row of dark gateways.
void arches(Easel& e, const Step& step) {
  const int count = std::max(2.0, std::round(e.w / 118));
  const double pitch = e.w / count, r = pitch * 0.3, foot = e.h * 0.98, top = e.h * 0.62;
  for (int i = 0; i < count; ++i) {
    const double x = (i + 0.5) * pitch;
    for (const double rim : {7.0, 0.0}) {
      cairo_new_path(e.c);
      cairo_arc(e.c, x, top, r + rim, M_PI, 2 * M_PI);
      cairo_line_to(e.c, x + r + rim, foot);
      cairo_line_to(e.c, x - r - rim, foot);
      cairo_close_path(e.c);
      fillLit(e.c, rim > 0 ? e.colour(step.at(0, "sand")) : e.colour("night"), 0);
    }
  }
}

// crowd: people on the stands of an arena, row behind row.
void crowd(Easel& e, const Step&) {
  Chance chance(e.seed);
  const char* clothes[] = {"crimson", "blue", "gold-10", "emerald", "violet", "cream"};
  for (double y = e.h * 0.42; y < e.h * 0.6; y += 15) {
    const double seats = std::round(e.w / 16), seat = e.w / seats;  // no gap where two pieces join
    for (int i = 0; i < seats; ++i) {
      const double x = (i + 0.5) * seat + chance(-3, 3);
      const Colour coat = lit(e.colour(clothes[int(chance(0, 5.99))]), -0.15);
      trace(e.c, {{'O', {x, y + 12, 7, 8}}});
      fillLit(e.c, coat, 0);
      trace(e.c, {{'O', {x, y, 5}}});
      fillLit(e.c, e.colour("skin-12"), 0);
    }
  }
}

// meadow [COLOUR] [bloom=COLOUR]: tufts of grass on open ground, the nearer the larger; flowers on some.
void meadow(Easel& e, const Step& step) {
  const Colour grass = e.colour(step.at(0, "grass"));
  const std::string bloom = step.option("bloom");
  Chance chance(e.seed);
  for (int i = 0; i < e.w * e.h / 900; ++i) {
    const double x = chance(8, e.w - 8), y = chance(8, e.h - 2), size = 4 + 6 * y / e.h;
    for (const double lean : {-0.6, 0.1, 0.7}) {
      const double root = x + lean * size * 0.3, tall = size * (1.2 - std::abs(lean) * 0.6);
      trace(e.c, {{'M', {root - size * 0.14, y}},
                  {'Q',
                   {root, y - tall * 0.7, x + lean * size, y - tall, root + size * 0.1, y - tall * 0.5,
                    root + size * 0.14, y}}});
    }
    setColour(e.c, lit(grass, chance(-0.24, 0.2)));
    cairo_fill(e.c);
    if (bloom.empty() || i % 4) continue;
    trace(e.c, {{'O', {x + size * 0.1, y - size * 1.1, size * 0.24}}});
    e.setInk(bloom);
    cairo_fill(e.c);
  }
}

// stars: a night's worth of them, paler toward the foot of the frame.
void stars(Easel& e, const Step&) {
  Chance chance(e.seed);
  for (int i = 0; i < e.w * e.h / 2600; ++i) {
    const double x = chance(2, e.w - 2), y = chance(2, e.h - 2), radius = chance(0.5, 1.4);
    cairo_arc(e.c, x, y, radius, 0, 2 * M_PI);
    cairo_set_source_rgba(e.c, 1, 0.98, 0.86, chance(0.4, 1) * (1 - y / e.h));
    cairo_fill(e.c);
  }
}

}  // namespace

const Steps scenerySteps = {{"arches", arches}, {"crowd", crowd},   {"meadow", meadow}, {"stars", stars},
                            {"rocks", rocks},   {"ridge", ridge},   {"ground", ground}, {"tree", tree},
                            {"bricks", bricks}, {"clouds", clouds}, {"waves", waves}};
