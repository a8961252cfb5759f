#pragma once
#include "chance.h"
#include "drawing.h"

// What land is made of. Everything stands at x, y with this size or height, and is lit from the upper left.
void stone(cairo_t* c, double x, double y, double rx, double ry, Colour colour, Chance& chance,
           double outline);
void pine(cairo_t* c, double x, double y, double high, Colour colour);
void bush(cairo_t* c, double x, double y, double high, Colour colour);
void house(cairo_t* c, double x, double y, double high, Colour colour);
void mountain(cairo_t* c, double x, double y, double high, Colour colour, const Colour* snow, Chance& chance);
void cloud(cairo_t* c, double x, double y, double high, Colour light, Colour shade, Chance& chance);

struct Tuft {
  double x, y, radius;
};
// Leaves in tufts that grow into one another; those that come later lie in front.
void foliage(cairo_t* c, const std::vector<Tuft>& heap, Colour colour, double outline);
