#pragma once
#include <map>
#include <string>
#include <vector>

#include "layers.h"

// A picture of a figure with its place on the bone: the figure's parts are listed back to front.
struct Part {
  std::string name, bone, drawing;
  double scale = 1;
  std::string ink;      // its own colour "light", or the figure whose colours it takes
  std::string variant;  // of its drawing, such as "-pained"
};

struct Bone {
  std::string name, parent;
  double x, y;  // from the parent's joint, y up
};

// Where a crown sits: from the joint of the head's bone, y up.
struct Crown {
  std::string bone;  // empty for a figure without a head
  double x = 0, y = 0, size = 1;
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
  Crown crown;
  Json poses, animations;
  std::map<std::string, std::vector<Layer>> layers;  // by animation
  std::vector<Part> pictures;                        // of the layers
};

// The part, and its bone, that covers a face with one in pain.
inline constexpr const char* kPain = "pain";

// Also one of the pictures of its layers.
const Part& partOf(const Figure& figure, const std::string& name);

// The limbs of the far side have the names of the near ones with "back" at the end.
std::string nearSide(const std::string& part);
