#pragma once

#include "engine/layer.h"
#include "ui/widget.h"

// Keeps the player from doing anything while the game waits. It can be seen when that takes longer.
class Mumloading : public Widget<Layer> {
 public:
  static std::shared_ptr<Mumloading> create();

  void ClearSelf() { removeFromParent(); }
};
