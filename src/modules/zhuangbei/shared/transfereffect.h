#pragma once

#include <functional>

#include "engine/weak.h"

class Node;

// Something passes from one widget into another: a flash at the first, a flight, a burst at the second. The
// effect belongs to the scene, so it plays on when its window closes.
struct Transfer {
  Weak<Node> from, to;
  std::function<void()> onArrival;  // the flight is over
  std::function<void()> onEnd;      // and so is the burst
};

// When either widget is gone nothing plays, and both functions are called at once.
void playTransfer(const Transfer& transfer);
