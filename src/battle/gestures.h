#pragma once

#include <functional>
#include <string>

#include "engine/touch.h"

// Reads a swipe that starts in the upper middle of the screen as a sequence of directions, and fires the key
// code of a sequence that it knows. Left, then down, asks for the giant.
class GestureLayer : public TouchNode {
 public:
  explicit GestureLayer(std::function<void(int code)> fire)
      : TouchNode(0, {.swallows = false}), fire_(std::move(fire)) {}

 protected:
  bool isUnder(Point screen) const override;
  bool touchBegan(const Touch& touch) override;
  void touchMoved(const Touch& touch) override;
  void touchEnded(const Touch& touch) override;

 private:
  std::function<void(int)> fire_;
  Point last_;
  std::string sequence_;  // of the letters U, D, L and R
};
