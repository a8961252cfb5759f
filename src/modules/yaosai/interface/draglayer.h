#pragma once

#include <optional>
#include <vector>

#include "modules/yaosai/shared/buildingpicture.h"
#include "ui/button.h"

// The building that the player is placing or moving; its cell is where it would stand now.
struct Carried {
  enum class Origin { catalogue, repository, grid };

  fortress::Building building;
  Origin origin = Origin::catalogue;

  bool isLifted() const { return origin == Origin::grid; }
};

// Shows what is carried: its footprint in green or red, and for a new building the buttons that end its
// placing. The node's box is the footprint.
class DragLayer : public Node {
 public:
  DragLayer();

  // Its buttons keep clear of the `covered` places around it.
  void dress(const Carried& carried, bool valid, const std::vector<Rect>& covered);

 private:
  void showMarkers(data::GridSize excluded, bool valid);
  void placeButtons(const Carried& carried, bool valid, const std::vector<Rect>& covered);

  const std::shared_ptr<BuildingPicture> picture_ = std::make_shared<BuildingPicture>();
};
