#pragma once

#include <memory>
#include <string>

#include "data/manor_field.h"
#include "modules/lingdi/shared/buildings.h"
#include "native/armature.h"

// Null for a repository: those are not on the map.
const data::ManorSiteRow* siteOf(Manor building);

// The animation that shows how far a building has grown, and whether it is at work.
std::string animationOf(Manor building);

// A building as it looks now, at its place on the map.
std::shared_ptr<EffectFigure> newBuildingFigure(Manor building);
