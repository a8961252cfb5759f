/*
 * Builds pieces of landscape from cairo paths, mostly in lighter and darker shades of one colour.
 * leafy() and craggy() only add to the current path; their callers fill, stroke or clip it. bush()
 * is a foliage() of three tufts, while cloud() gathers tufts of its own and draws them as
 * ellipses. Whatever is irregular by chance draws from the caller's Chance, so one draw more or
 * less also changes what is painted with it afterwards.
 */
#include "nature.h"

#include <algorithm>
#include <cmath>

namespace {

// A bunch of leaves. Its edge is a row of small arcs.
void leafy(cairo_t* c, double x, double y, double radius) {
  // A radius of 20 gives 5 + 4 = 9 arcs. Small bunches keep 6, and from 40 on it stays at 13.
  const int bows = std::clamp<int>(5 + radius / 5, 6, 13);
  const double first = radius * 3;  // any angle, so that neighbours differ
  // `part` counts arcs around the bunch and `far` is in radii. Arcs meet at 0.88 and their control
  // points lie at 1.1, so each bulges out between two notches.
  const auto at = [&](double part, double far) {
    const double turn = first + 2 * M_PI * part / bows;
    return std::pair{x + std::cos(turn) * radius * far, y + std::sin(turn) * radius * far * 0.9};
  };
  const auto [x0, y0] = at(0, 0.88);
  cairo_move_to(c, x0, y0);
  for (int i = 0; i < bows; ++i) {
    const auto [ax, ay] = at(i + 0.12, 1.1);
    const auto [bx, by] = at(i + 0.88, 1.1);
    const auto [ex, ey] = at(i + 1, 0.88);
    cairo_curve_to(c, ax, ay, bx, by, ex, ey);
  }
  cairo_close_path(c);
}

// Draws a ragged line to a point. Its corners lie up to ROUGH points beside the straight line.
void craggy(cairo_t* c, double toX, double toY, double rough, Chance& chance) {
  double x, y;
  cairo_get_current_point(c, &x, &y);
  constexpr int steps = 7;
  for (int i = 1; i < steps; ++i) {
    // Corners shift by at most 0.3 of a step, so they keep their order along the line. Odd ones
    // stray to the left and even ones to the right.
    const double along = (i + chance(-0.3, 0.3)) / steps, stray = (i % 2 ? -1 : 1) * chance(0.2, 1) * rough;
    cairo_line_to(c, x + (toX - x) * along + stray, y + (toY - y) * along);
  }
  cairo_line_to(c, toX, toY);
}

}  // namespace

// A stone of flat faces. They meet in a point near the light.
void stone(cairo_t* c, double x, double y, double rx, double ry, Colour colour, Chance& chance,
           double outline) {
  constexpr int n = 9;
  double px[n], py[n];
  for (int i = 0; i < n; ++i) {
    const double turn = 2 * M_PI * (i + chance(-0.25, 0.25)) / n;
    px[i] = x + rx * std::cos(turn) * chance(0.86, 1.06);
    // y grows downward, so capping the sine at 0.62 flattens the underside and gives the stone a
    // base to lie on.
    py[i] = y + ry * std::min(0.62, std::sin(turn)) * chance(0.88, 1.06);
  }
  const double ax = x - rx * chance(0.05, 0.4), ay = y - ry * chance(0.15, 0.5);
  auto edge = [&] {
    cairo_new_path(c);
    for (int i = 0; i < n; ++i) cairo_line_to(c, px[i], py[i]);
    cairo_close_path(c);
  };
  edge();
  Colour dark = lit(colour, -0.7);
  setColour(c, dark);
  cairo_set_line_join(c, CAIRO_LINE_JOIN_ROUND);
  // The fill that follows covers the inner half of this line, so `outline` points of it remain
  // visible.
  cairo_set_line_width(c, outline * 2);
  cairo_stroke(c);
  edge();
  setColour(c, colour);
  cairo_fill(c);
  for (int i = 0; i < n; ++i) {
    const int next = (i + 1) % n;
    const double mx = (px[i] + px[next]) / 2 - ax, my = (py[i] + py[next]) / 2 - ay;
    // Positive for faces up and to the left of the meeting point. With mx / rx = -0.4 and my / ry
    // = -0.5 it is 0.22 + 0.425 = 0.645, which lightens the face by about 0.22 before chance is
    // added.
    const double shine = -(mx / rx * 0.55 + my / ry * 0.85);
    cairo_move_to(c, ax, ay);
    cairo_line_to(c, px[i], py[i]);
    cairo_line_to(c, px[next], py[next]);
    cairo_close_path(c);
    setColour(c, lit(colour, std::clamp(shine * 0.34 + chance(-0.04, 0.04), -0.42, 0.34)));
    cairo_fill_preserve(c);
    // A thin line in the face's own colour closes the faint seams that smoothed edges leave
    // between neighbours.
    cairo_set_line_width(c, 0.7);
    cairo_stroke(c);
  }
}

void foliage(cairo_t* c, const std::vector<Tuft>& heap, Colour colour, double outline) {
  cairo_new_path(c);
  // The whole heap is outlined before any tuft is filled. The fills then hide the lines inside it,
  // and only the outer edge stays dark.
  if (outline > 0) {
    for (const Tuft& t : heap) leafy(c, t.x, t.y, t.radius);
    setColour(c, lit(colour, -0.7));
    cairo_set_line_width(c, 2 * outline);
    cairo_set_line_join(c, CAIRO_LINE_JOIN_ROUND);
    cairo_stroke(c);
  }
  for (const Tuft& t : heap) {
    for (const auto& [size, light] : {std::pair{1.0, -0.2}, {0.8, 0.0}, {0.46, 0.14}}) {
      // Smaller layers move up and to the left, by less than they shrink, so they stay about
      // within the larger one. At radius 10 the 0.8 layer moves 0.84 left and 1.2 up.
      const double toSun = t.radius * (1 - size);
      leafy(c, t.x - toSun * 0.42, t.y - toSun * 0.6, t.radius * size);
      setColour(c, lit(colour, light));
      cairo_fill(c);
    }
  }
}

void pine(cairo_t* c, double x, double y, double high, Colour colour) {
  // `left` places the right-hand end of each foot: 1 makes the tier symmetrical, -0.1 stops it
  // just left of the middle.
  for (const auto& [left, light] : {std::pair{1.0, -0.14}, {-0.1, 0.08}}) {  // all of it, then its sunny side
    for (int tier = 0; tier < 4; ++tier) {
      // For a height of 100 the feet lie 0, 21, 42 and 63 above y and each tip 37 above its foot.
      // Tiers thus overlap by 16, and the top tip ends at exactly 100.
      const double foot = y - high * 0.21 * tier, r = high * (0.27 - 0.055 * tier), tip = foot - high * 0.37;
      trace(c, {{'M', {x, tip}},
                {'Q', {x - r * 0.4, foot - high * 0.12, x - r, foot}},
                {'L', {x + r * left, foot}},
                {'Q', {x + r * 0.4 * left, foot - high * 0.12, x, tip}}});
    }
    setColour(c, lit(colour, light));
    cairo_fill(c);
  }
}

// The high middle tuft comes first, so that the two low ones cover its foot.
void bush(cairo_t* c, double x, double y, double high, Colour colour) {
  foliage(c,
          {{x, y - high * 0.42, high * 0.44},
           {x - high * 0.36, y - high * 0.16, high * 0.32},
           {x + high * 0.38, y - high * 0.14, high * 0.3}},
          colour, 0);
}

// Heaps on a flat foot, highest near the middle.
void cloud(cairo_t* c, double x, double y, double high, Colour light, Colour shade, Chance& chance) {
  const double reach = high * chance(1.2, 1.7), summit = chance(-0.3, 0.3);
  std::vector<Tuft> heaps;
  // `high` must be above 0, so that the loop runs at least once: front() and back() below need a
  // heap. The step follows the radius of the upper tuft, which is pushed last.
  for (double at = -reach; at < reach; at += heaps.back().radius * chance(0.9, 1.2)) {
    const double off = at / reach - summit;
    const double rise = high * (0.26 + 0.74 * std::exp(-3.4 * off * off)) * chance(0.8, 1);
    const double radius = std::min(rise / 2, high * chance(0.28, 0.38));
    // A tall heap gets a second tuft beneath. With a rise of 90 and a radius of 30, the lower one
    // spans 0 to 66 above the foot and the upper one 30 to 90.
    if (rise > 2.2 * radius) heaps.push_back({x + at, y - radius * 1.1, radius * 1.1});
    heaps.push_back({x + at, y - rise + radius, radius});
  }
  cairo_save(c);
  for (const Tuft& heap : heaps) trace(c, {{'O', {heap.x, heap.y, heap.radius * 1.2, heap.radius}}});
  trace(c, {{'R', {heaps.front().x, y - high * 0.16, heaps.back().x - heaps.front().x, high * 0.16}}});
  setColour(c, shade);
  // The shaded shape becomes the clip, so the path has to survive the fill. The light ellipses,
  // shifted up and left, then leave shade along the lower right.
  cairo_fill_preserve(c);
  cairo_clip(c);
  for (const Tuft& heap : heaps)
    trace(
        c,
        {{'O',
          {heap.x - heap.radius * 0.2, heap.y - heap.radius * 0.4, heap.radius * 1.24, heap.radius * 1.04}}});
  setFade(c, 0, y - high * 0.7, 0, y, {light, mix(light, shade, 0.12), mix(light, shade, 0.5)});
  cairo_fill(c);
  cairo_restore(c);
}

void house(cairo_t* c, double x, double y, double high, Colour colour) {
  // At a height of 100 the walls are 62 high and 60 wide, under a roof 38 high and 72 wide.
  const double r = high * 0.3, eaves = y - high * 0.62;
  cairo_rectangle(c, x - r, eaves, 2 * r, y - eaves);
  fillLit(c, colour, 0);
  trace(c, {{'P', {x - r * 1.2, eaves, x, y - high, x + r * 1.2, eaves}}});
  fillLit(c, lit(colour, -0.34), 0);
  Colour window = lit(colour, 0.7);
  setColour(c, window);
  cairo_rectangle(c, x - r * 0.5, eaves + high * 0.1, r * 0.32, high * 0.12);
  cairo_rectangle(c, x + r * 0.2, eaves + high * 0.1, r * 0.32, high * 0.12);
  cairo_fill(c);
}

// A ridge runs down from the peak, between the sunny side and the dark one. The snow ends in tongues.
void mountain(cairo_t* c, double x, double y, double high, Colour colour, const Colour* snow,
              Chance& chance) {
  const double left = high * chance(0.95, 1.2), right = high * chance(0.95, 1.2), peak = y - high;
  cairo_save(c);
  cairo_move_to(c, x - left, y);
  craggy(c, x, peak, high * 0.05, chance);
  craggy(c, x + right, y, high * 0.05, chance);
  setColour(c, lit(colour, 0.08));
  // The outline is left open at the foot; filling and clipping both close it. Snow and shadow can
  // then be drawn roughly, as the clip trims them to the rock.
  cairo_fill_preserve(c);
  cairo_clip(c);
  if (snow) {
    cairo_move_to(c, x - left, peak);
    // Odd tongues hang lower than even ones: 34 to 48 below the peak against 22 to 30, for a
    // height of 100.
    for (int i = -7; i <= 7; ++i)
      cairo_line_to(c, x + high * 0.075 * (i + chance(-0.3, 0.3)),
                    peak + high * (i % 2 ? chance(0.34, 0.48) : chance(0.22, 0.3)));
    cairo_line_to(c, x + right, peak);
    setColour(c, *snow);
    cairo_fill(c);
  }
  cairo_move_to(c, x, peak);
  craggy(c, x + high * chance(0.05, 0.3), y, high * 0.09, chance);
  trace(c, {{'L', {x + right, y, x + right, peak}}});
  for (const double down : {0.34, 0.56}) {  // gaps in the rock of the sunny side
    const double from = x - left * down * chance(0.45, 0.7), top = peak + high * down;
    trace(c, {{'P',
               {from, top, from + high * 0.03, top + high * 0.14, from - high * 0.07, top + high * 0.36,
                from - high * 0.04, top + high * 0.15}}});
  }
  // One translucent fill darkens the far side and the gaps together. It comes after the snow, so
  // that the snow is shaded too.
  setColour(c, {0.14, 0.1, 0.36, 0.24});
  cairo_fill(c);
  cairo_restore(c);
}
