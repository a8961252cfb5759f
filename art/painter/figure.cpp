/*
 * Looks parts up by name for the code that draws and describes figures, and finds the near limb's
 * name for a far one.
 */
#include "figure.h"

#include <algorithm>
#include <stdexcept>

const Part& partOf(const Figure& figure, const std::string& name) {
  // The body's parts are searched first, so they win over a layer's picture of the same name.
  for (const auto* parts : {&figure.parts, &figure.pictures}) {
    const auto part = std::ranges::find(*parts, name, &Part::name);
    if (part != parts->end()) return *part;
  }
  if (name == kPain) return partOf(figure, "head");  // it has a visor
  throw std::runtime_error(figure.name + " has no part " + name);
}

std::string nearSide(const std::string& part) {
  return part.ends_with("back") ? part.substr(0, part.size() - 4) : part;
}
