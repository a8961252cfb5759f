#pragma once
#include <string>
#include <vector>

#include "colour.h"

// A drawing that moves through an animation on its own: a slash, a spark, a flame. README.md tells how one is
// written.
struct Layer {
  // Points with y up, degrees clockwise.
  struct Key {
    double time = 0, x = 0, y = 0, turn = 0, scaleX = 1, scaleY = 1, opacity = 1;
  };

  std::string drawing;
  std::string ink;  // its colour "light"; the figure's when empty
  bool behind = false;
  bool grows = false;  // drawn for a body 100 points high, and as much larger as the figure is
  std::vector<Key> keys;

  std::string picture() const { return ink.empty() ? drawing : drawing + "_" + ink; }
};

// The layers that the lines stand for, back to front. `groups` are the named lists of lines of layers.json.
std::vector<Layer> readLayers(const Json& lines, const Json& groups);

void enlarge(Layer& layer, double times);

// In a loop, what lasts longer than the animation goes on at its beginning.
void wrapAround(std::vector<Layer>& layers, double length);
