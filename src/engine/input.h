#pragma once

#include <map>
#include <memory>
#include <vector>

#include "engine/the.h"
#include "engine/touch.h"

// All that the player does. The window, a test and a story hand it in here, and from here on nobody can tell
// them apart.
class Input {
 public:
  // Fingers, at points of the screen. The mouse is finger 0.
  void begin(int finger, Point place);
  void move(int finger, Point place);
  void end(int finger, Point place);
  void cancel(int finger);
  void cancelAll();
  void tap(Point place);

  // For nodes. take: the rest of the touch goes to this one alone. release: it hears of no touch any more.
  void take(const Touch& touch, const TouchNode& node);
  void release(const TouchNode& node);

 private:
  struct Finger {
    Touch touch;
    std::vector<std::weak_ptr<TouchNode>> holders;

    bool isHeldBy(const TouchNode& node) const;
    void release(const TouchNode& node);
  };
  struct Candidate;
  using Event = void (TouchNode::*)(const Touch&);

  static std::vector<Candidate> candidates(const Node& scene, Point place);
  bool isBusy(const TouchNode& node) const;
  void finish(int finger, Event last);
  static void tell(Finger& finger, Event event);

  std::map<int, std::shared_ptr<Finger>> fingers_;
};

inline constexpr The<Input> input;
