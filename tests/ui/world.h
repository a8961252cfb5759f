#pragma once

#include "../engine/world.h"
#include "widgetworld.h"

// What every test of widgets stands on.
struct UiWorld : World {
  explicit UiWorld(int width = 800, int height = 480) : World(width, height) {
    makeWidgetWorld(owner);
    asks->resource = [this](Resource kind) { return stock[kind]; };
  }

  std::map<Resource, int> stock;  // what the player has
};
