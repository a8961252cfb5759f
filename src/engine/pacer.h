#pragma once

#include <algorithm>

#include "engine/director.h"

// Turns the time that passes outside into whole frames of the game.
class Pacer {
 public:
  // How many frames are due after this many seconds.
  int advance(double seconds) {
    due_ = std::min(due_ + seconds, kMostBehind);
    int frames = 0;
    for (; due_ >= Director::frameTime - kEarly; due_ -= Director::frameTime) ++frames;
    return frames;
  }

  double untilNextFrame() const { return Director::frameTime - due_; }  // seconds that the loop may sleep

 private:
  // After a stall that was longer than this, the game continues where it was.
  static constexpr double kMostBehind = 0.1;
  // A display's frames come a little early or late, and each is still one step.
  static constexpr double kEarly = 0.002;

  double due_ = 0;
};
