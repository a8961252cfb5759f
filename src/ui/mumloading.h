#pragma once

#include "engine/layer.h"
#include "engine/timers.h"

// Keeps the player from doing anything while the game waits. It becomes visible when that takes longer.
class Mumloading : public Layer {
 public:
  static std::shared_ptr<Mumloading> create() { return std::make_shared<Mumloading>(); }

  Mumloading();
  ~Mumloading() override { timers->cancel(timer_); }

  void ClearSelf() { removeFromParent(); }

 private:
  void darken();

  Timers::Handle timer_;
};
