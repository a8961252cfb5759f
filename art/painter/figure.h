#pragma once
#include <string>
#include <vector>

#include "layers.h"
#include "studio.h"

// A picture of a figure with its place on the bone: the figure's parts are listed back to front.
struct Part {
  std::string name, bone, drawing;
  double scale = 1;
  std::string ink;  // its own colour "light", or the figure whose colours it takes
};

struct Bone {
  std::string name, parent;
  double x, y;  // from the parent's joint, y up
};

// Somebody or something that moves: a body of the tables with a size, colours, clothes and motions of its
// own.
struct Figure {
  std::string name;
  double width = 0, height = 0;  // the body's box, feet at the origin
  double size = 1;               // points per unit of the drawings
  bool facesRight = false;
  bool isLook = false;  // only another look of a figure's parts, without files of its own
  std::string sheet;    // that its pictures share with others; empty when they have their own
  Inks inks;
  std::vector<Bone> bones;  // parents first
  std::vector<Part> parts;
  Json poses, animations;
  std::map<std::string, std::vector<Layer>> layers;  // by animation
  std::vector<Part> pictures;                        // of the layers
};

// All figures of the game.
class Cast {
 public:
  Cast(const Json& bodies, const Json& motions, const Json& layerGroups, const Json& rows);
  const std::vector<Figure>& figures() const { return figures_; }
  const Figure& find(const std::string& name) const;
  bool knows(const std::string& name) const;

  // Draws the figure in a pose, looking right, so that it fills w x h points: all of it, its "bust" or
  // "head".
  void portray(cairo_t* c, const Studio& studio, const std::string& name, const std::string& view,
               const std::string& pose, double w, double h) const;

  // One part alone, its joint at the origin, as the figure's sheet holds it.
  void drawPart(cairo_t* c, const Studio& studio, const std::string& name, const std::string& part) const;

 private:
  std::vector<Figure> figures_;
};

// What the game reads of a figure: README.md tells the format. Pictures are named
// "hero_1001/hero_1001_head.png".
struct FigureFiles {
  Json description;
  std::map<std::string, std::string> frames;  // the sheet's rows, painted by the step "part"
};
FigureFiles describe(const Figure& figure, const Studio& studio);

// The look of a picture that covers a part of one figure with that of another: it has the same middle.
std::string coverLook(const Figure& figure, const Figure& other, const std::string& part,
                      const Studio& studio);
