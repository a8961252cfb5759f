#include "nature.h"

#include <algorithm>
#include <cmath>

void setColour(cairo_t* c, Colour k) { cairo_set_source_rgba(c, k.r, k.g, k.b, k.a); }

// Flat faces that meet in a point turned to the light.
void stone(cairo_t* c, double x, double y, double rx, double ry, Colour colour, Chance& chance,
           double outline) {
  constexpr int n = 9;
  double px[n], py[n];
  for (int i = 0; i < n; ++i) {
    const double turn = 2 * M_PI * (i + chance(-0.25, 0.25)) / n;
    px[i] = x + rx * std::cos(turn) * chance(0.86, 1.06);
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
  cairo_set_line_width(c, outline * 2);
  cairo_stroke(c);
  edge();
  setColour(c, colour);
  cairo_fill(c);
  for (int i = 0; i < n; ++i) {
    const int next = (i + 1) % n;
    const double mx = (px[i] + px[next]) / 2 - ax, my = (py[i] + py[next]) / 2 - ay;
    const double shine = -(mx / rx * 0.55 + my / ry * 0.85);
    cairo_move_to(c, ax, ay);
    cairo_line_to(c, px[i], py[i]);
    cairo_line_to(c, px[next], py[next]);
    cairo_close_path(c);
    setColour(c, lit(colour, std::clamp(shine * 0.34 + chance(-0.04, 0.04), -0.42, 0.34)));
    cairo_fill_preserve(c);
    cairo_set_line_width(c, 0.7);
    cairo_stroke(c);
  }
}

void tufts(cairo_t* c, const std::vector<Tuft>& heap, Colour colour, double outline) {
  cairo_new_path(c);
  if (outline > 0) {
    setColour(c, lit(colour, -0.72));
    for (const Tuft& t : heap) {
      cairo_arc(c, t.x, t.y, t.radius + outline, 0, 2 * M_PI);
      cairo_fill(c);
    }
  }
  for (const Tuft& t : heap) {
    cairo_pattern_t* light = cairo_pattern_create_radial(t.x - t.radius * 0.35, t.y - t.radius * 0.45,
                                                         t.radius * 0.1, t.x, t.y, t.radius);
    const Colour top = lit(colour, 0.22), rim = lit(colour, -0.2);
    cairo_pattern_add_color_stop_rgba(light, 0, top.r, top.g, top.b, colour.a);
    cairo_pattern_add_color_stop_rgba(light, 0.6, colour.r, colour.g, colour.b, colour.a);
    cairo_pattern_add_color_stop_rgba(light, 1, rim.r, rim.g, rim.b, colour.a);
    cairo_set_source(c, light);
    cairo_pattern_destroy(light);
    cairo_arc(c, t.x, t.y, t.radius, 0, 2 * M_PI);
    cairo_fill(c);
  }
}

void pine(cairo_t* c, double x, double y, double high, Colour colour) {
  trace(c, {{'P',
             {x, y - high, x + high * 0.22, y - high * 0.5, x + high * 0.14, y - high * 0.5, x + high * 0.32,
              y, x - high * 0.32, y, x - high * 0.14, y - high * 0.5, x - high * 0.22, y - high * 0.5}}});
  fillLit(c, colour, 0);
}

void bush(cairo_t* c, double x, double y, double high, Colour colour) {
  tufts(c,
        {{x - high * 0.34, y - high * 0.2, high * 0.3},
         {x + high * 0.36, y - high * 0.18, high * 0.28},
         {x, y - high * 0.42, high * 0.42}},
        colour, 0);
}

void house(cairo_t* c, double x, double y, double high, Colour colour) {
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

// Snow lies on it in tongues.
void mountain(cairo_t* c, double x, double y, double high, Colour colour, const Colour* snow,
              Chance& chance) {
  const double left = high * chance(0.8, 1.1), right = high * chance(0.8, 1.1),
               crack = x + high * chance(0.02, 0.14);
  auto face = [&](double side, Colour k) {
    trace(c, {{'P', {x, y - high, x + side, y + 4, crack, y + 4, x + high * 0.06, y - high * 0.42}}});
    setColour(c, k);
    cairo_fill(c);
  };
  face(-left, lit(colour, 0.12));
  face(right, lit(colour, -0.2));
  if (!snow) return;
  const double deep = chance(0.3, 0.4);
  auto at = [&](double side, double down) { return x + side * down; };
  trace(c, {{'P',
             {x, y - high, at(-left, deep), y - high * (1 - deep), at(-left, deep * 0.55),
              y - high * (1 - deep * 0.8), at(-left, deep * 0.3), y - high * (1 - deep * 1.25),
              x + high * 0.03, y - high * (1 - deep * 0.85)}}});
  setColour(c, *snow);
  cairo_fill(c);
  trace(c, {{'P',
             {x, y - high, x + high * 0.03, y - high * (1 - deep * 0.85), at(right, deep * 0.4),
              y - high * (1 - deep * 1.2), at(right, deep * 0.6), y - high * (1 - deep * 0.85),
              at(right, deep), y - high * (1 - deep)}}});
  setColour(c, lit(*snow, -0.18));
  cairo_fill(c);
}
