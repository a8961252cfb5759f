#pragma once

#include "config/adapter.h"
#include "engine/layer.h"

// Holds what belongs into a corner of the screen, to an edge or into the middle, whatever the screen's width.
class AdaptContainer : public Layer {
 public:
  // Lies in the running scene at once, unless `add` is false.
  static std::shared_ptr<AdaptContainer> create(Adapter place, Size size = {1, 1}, bool add = true);

  using Layer::Layer;
};
