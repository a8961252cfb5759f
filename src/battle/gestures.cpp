/*
 * Reduces a swipe to its changes of direction and compares the whole sequence with a table when
 * the finger lifts.
 */
#include "battle/gestures.h"

#include <string_view>

#include "battle/keycommands.h"

namespace {

constexpr Point kCentre{400, 350};
constexpr float kReach = 200, kLeastStep = 5;

constexpr std::pair<std::string_view, int> kGestures[] = {
    {"LUR", KeyCommands::restartViewer},     {"URD", KeyCommands::nextTestHero},
    {"DRU", KeyCommands::previousTestEnemy}, {"RLD", KeyCommands::toggleTestEnemy},
    {"LD", KeyCommands::changeToGiant},
};

char directionOf(Point step) {
  // An exact diagonal counts as horizontal.
  if (std::fabs(step.x) >= std::fabs(step.y)) return step.x > 0 ? 'R' : 'L';
  return step.y > 0 ? 'U' : 'D';
}

}  // namespace

bool GestureLayer::isUnder(Point screen) const { return (screen - kCentre).length() <= kReach; }

bool GestureLayer::touchBegan(const Touch& touch) {
  last_ = touch.place;
  sequence_.clear();
  return true;
}

void GestureLayer::touchMoved(const Touch& touch) {
  const Point step = touch.place - last_;
  // last_ stays put here, so slow moves add up: two steps of 3 points make one of 6.
  if (step.length() < kLeastStep) return;
  last_ = touch.place;
  // Repeats collapse, so a long left and then down is just LD.
  if (!sequence_.ends_with(directionOf(step))) sequence_ += directionOf(step);
}

void GestureLayer::touchEnded(const Touch&) {
  for (const auto& [directions, code] : kGestures) {
    if (directions == sequence_) fire_(code);
  }
}
