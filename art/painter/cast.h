/*
 * Builds figures from rows as they are added and looks them up by name; a later add may move them,
 * so a reference from find doesn't last.
 */
#pragma once
#include <string>
#include <vector>

#include "drawing.h"
#include "figure.h"

// All figures of the game, read from the tables.
class Cast {
 public:
  Cast(const Drawings& drawings, Json bodies, Json motions, Json layerGroups);
  void add(const std::string& pattern, const Json& row);
  const std::vector<Figure>& figures() const { return figures_; }
  const Figure& find(const std::string& name) const;
  bool knows(const std::string& name) const;

 private:
  // Not copied, so the drawings must outlive the cast.
  const Drawings& drawings_;
  const Json bodies_, motions_, layerGroups_;
  std::vector<Figure> figures_;
};
