#pragma once
#include <cairo.h>

#include <map>
#include <string>
#include <vector>

#include "colour.h"

// One shape of a drawing, as its line in the table tells it:
//
//   [both] [flat | line WIDTH | rod WIDTH] COLOUR PATH      both: also mirrored. Without one of the others
//   the shape is
//                                                 solid and lit from the left; a rod is a line with a dark
//                                                 outline
//   draw DRAWING x y scale [turn]                 another drawing in this place
//
// PATH, with y growing downwards: P corners..., C curve through points... (closed), p and c the same left
// open, O x y radius [radius], R x y width height [corner]. Several may follow each other.
struct Shape {
  enum Kind { Solid, Flat, Line, Rod, Nested } kind = Solid;
  bool both = false;
  double width = 0;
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

// Fills the current path as a solid thing in the light of the upper left, with a dark soft outline.
void fillLit(cairo_t* c, Colour colour, double outline);

// The vocabulary of small drawings: swords, coins, heads, towers. An icon fills -50..50 both ways.
class Drawings {
 public:
  void add(const Json& table);
  bool knows(const std::string& name) const { return drawings_.contains(name); }
  void draw(cairo_t* c, const std::string& name, const Palette& palette, const Inks& inks,
            double outline) const;

 private:
  std::map<std::string, std::vector<Shape>> drawings_;
};
