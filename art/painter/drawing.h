#pragma once
#include <cairo.h>

#include <map>
#include <string>
#include <vector>

#include "colour.h"

// One shape of a drawing, as its line in the table tells it:
//
//   [both] [inside] [KIND] COLOUR PATH
//   [both] draw DRAWING x y scale [turn]     another drawing in this place
//
//   both        also mirrored
//   inside      only where the last whole shape before it is: its shadows, folds and borders
//   no KIND     a solid thing with an outline, lit from the upper left
//   flat        a spot of colour
//   glow        light that fades from the middle of the path's box to its sides
//   fade ANGLE  colour that is clear on one side and full on the other: 0 the right, 90 the lower one
//   line WIDTH  a stroke; rod WIDTH: with an outline
//
// A PATH, with y growing downwards, is any number of
//
//   P corners...   C points on a curve...   p and c: the same left open
//   O x y radius [radius]                   R x y width height [corner]
//   M x y, and from there: L corners..., Q toward-x toward-y x y..., Z back to the start
struct Shape {
  enum Kind { Solid, Flat, Glow, Fade, Line, Rod, Nested } kind = Solid;
  bool both = false, inside = false;
  double width = 0;    // of a stroke; the angle of a fade
  std::string colour;  // of a nested one: its name
  struct Figure {
    char command;
    std::vector<double> numbers;
  };
  std::vector<Figure> path;
};

Shape parseShape(const std::string& line);

// Adds the shape's outline to the current path.
void trace(cairo_t* c, const std::vector<Shape::Figure>& path);

void setColour(cairo_t* c, Colour colour);
// Colours at even steps from one point to the other.
void setFade(cairo_t* c, double x0, double y0, double x1, double y1, const std::vector<Colour>& colours);

// Fills the current path as a solid thing in the light of the upper left, with a dark outline.
void fillLit(cairo_t* c, Colour colour, double outline);

// Light around a point, brightest in its middle.
void paintGlow(cairo_t* c, double x, double y, double rx, double ry, Colour colour);

// The vocabulary of small drawings: swords, coins, heads, towers. An icon fills -50..50 both ways.
class Drawings {
 public:
  void add(const Json& table);
  bool knows(const std::string& name) const { return drawings_.contains(name); }
  // With a variant such as "-pained", "eyes-calm-pained" is drawn in the place of "eyes-calm", as far as
  // there is one.
  void draw(cairo_t* c, const std::string& name, const Palette& palette, const Inks& inks, double outline,
            const std::string& variant = "") const;
  // Whether the variant changes anything in the drawing.
  bool varies(const std::string& name, const std::string& variant) const;

 private:
  std::map<std::string, std::vector<Shape>> drawings_;
};
