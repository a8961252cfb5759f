#pragma once

#include <cstdint>
#include <functional>

#include "engine/entry.h"
#include "engine/node.h"

// One finger, from coming down to lifting.
struct Touch {
  std::int64_t finger = 0;
  Point start, place;  // in points of the screen
  bool taken = false;  // somebody claimed it who keeps it from those behind
};

// A node that fingers can hold. When a finger comes down, those under it are asked in turn:
//
//   1. Windows from the top down, the one opened last first; within a window what lies on top first.
//   2. A lower number overtakes higher ones of its window, and from -1000 down those of all windows; blockers
//      and scrolling views overtake nobody.
//   3. A node that claims the touch gets the rest of it until it leaves the scene, but no tap if a window has
//      covered it meanwhile. No node is asked after one that swallows the touch.
//   4. Within 0.3 s of the last touch and at the same place, only those are asked who were asked about that
//      one: the second tap of a double tap is not meant for what the first has opened or uncovered. A
//      battle's pad gets every touch.
//
// Windows are the children of the scene. From a z of 10000 on, again from 20001 on for dialogs, from 30002
// on for veils and alerts and from 40000 on for the exit question, their exact z doesn't matter; below, they
// lie as they are drawn.
class TouchNode : public Node {
 public:
  virtual int getTouchNumber() const { return number_; }
  void setTouchNumber(int number) { number_ = number; }
  virtual bool isTouchEnabled() const { return enabled_; }
  void setTouchEnabled(bool enabled) { enabled_ = enabled; }
  void takeEveryTouch() { takesEvery_ = true; }  // also the second tap of a double tap on something else

 protected:
  friend class Input;

  struct Manner {
    bool swallows = true;
    bool behind = false;  // lies behind its own content, as a blocker and a scrolling view do
    bool many = false;    // takes any number of fingers, not one at a time
  };

  TouchNode(int number, Manner manner) : number_(number), manner_(manner) {}

  virtual bool isUnder(Point screen) const { return contains(screen); }
  virtual bool touchBegan(const Touch&) = 0;  // true claims the touch
  virtual void touchMoved(const Touch&) {}
  virtual void touchEnded(const Touch&) {}
  // It went to somebody else, a window has opened over the node, or the scene is changing.
  virtual void touchCancelled(const Touch&) {}

  // Whether to ask this node although `taker`, in front of it, has swallowed the touch.
  virtual bool follows(const Node& /*taker*/) const { return false; }

  void onExit() override;

 private:
  int number_;
  Manner manner_;
  bool enabled_ = true, takesEvery_ = false;
};

// Hands its touches to functions, wherever on the screen they are.
class TouchLayer : public TouchNode {
 public:
  using Listener = std::function<void(const Touch&)>;

  static std::shared_ptr<TouchLayer> create(int number = 0, bool swallows = false, bool many = false) {
    return std::make_shared<TouchLayer>(number, Manner{.swallows = swallows, .many = many});
  }

  TouchLayer(int number, Manner manner) : TouchNode(number, manner) {}

  std::function<bool(const Touch&)> onBegan;  // true claims the touch; without it none is claimed
  Listener onMoved, onEnded, onCancelled;

 protected:
  bool isUnder(Point) const override { return true; }
  bool touchBegan(const Touch& touch) override {
    const auto claims = onBegan;  // it may set another
    return claims && claims(touch);
  }
  void touchMoved(const Touch& touch) override { tellListener(onMoved, touch); }
  void touchEnded(const Touch& touch) override { tellListener(onEnded, touch); }
  void touchCancelled(const Touch& touch) override { tellListener(onCancelled, touch); }
};

// Keeps touches from everything behind it. Under the content of a window it makes the window modal.
class PriorityLayer : public TouchLayer {
 public:
  static std::shared_ptr<PriorityLayer> create(int number = -128) {
    return std::make_shared<PriorityLayer>(number);
  }

  explicit PriorityLayer(int number) : TouchLayer(number, {.behind = true, .many = true}) {}

  void setTouchRect(const Rect& screen) { rect_ = screen; }  // everything at first
  void setRectType(int type) { outside_ = type == 1; }  // 0 takes what is inside the rectangle, 1 the rest

 protected:
  bool isUnder(Point screen) const override { return rect_.contains(screen) != outside_; }
  bool touchBegan(const Touch&) override { return true; }

 private:
  Rect rect_{-1e6F, -1e6F, 2e6F, 2e6F};
  bool outside_ = false;
};
