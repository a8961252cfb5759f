#pragma once
#include <string>
#include <vector>

#include "drawing.h"
#include "figure.h"

// All figures of the game, read from the tables.
class Cast {
 public:
  Cast(const Drawings& drawings, const Json& bodies, const Json& motions, const Json& layerGroups,
       const Json& rows);
  const std::vector<Figure>& figures() const { return figures_; }
  const Figure& find(const std::string& name) const;
  bool knows(const std::string& name) const;

 private:
  std::vector<Figure> figures_;
};
