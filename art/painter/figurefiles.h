#pragma once
#include <map>
#include <string>

#include "figure.h"
#include "studio.h"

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
