#pragma once

#include "modules/lingdi/shared/buildings.h"
#include "ui/basepane.h"

// Tells what a building is for.
class BuildingInfoWindow : public BaseWindow {
 public:
  BuildingInfoWindow(Manor building, const std::string& title, const std::string& text);
};
