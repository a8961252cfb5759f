#pragma once

#include "engine/touch.h"

class FortressEditor;

// One finger on the fortress: it taps or holds to lift a building, drags what is lifted, or swipes from
// screen to screen.
class EditorTouch : public TouchNode {
 public:
  explicit EditorTouch(FortressEditor& editor) : TouchNode(0, {.behind = true}), editor_(editor) {}

 private:
  enum class Gesture {
    resting,  // it has not left its place yet
    panning,
    dragging,
    spent,  // the rest of this touch is ignored
  };

  // The side of the screen at which a dragged building waits, and its height there.
  struct EdgeWait {
    int side = 0, column = 0;
    friend bool operator==(EdgeWait, EdgeWait) = default;
  };

  bool isUnder(Point) const override { return true; }
  bool touchBegan(const Touch& touch) override;
  void touchMoved(const Touch& touch) override;
  void touchEnded(const Touch& touch) override;
  void touchCancelled(const Touch& touch) override;

  Point onStrip(Point screen) const;
  bool isOnCarried(Point screen) const;
  bool select(Point screen);
  void hold();
  Gesture startMoving();
  void drag();
  void waitAtEdge(EdgeWait wait);
  void endSwipe(float travel);

  FortressEditor& editor_;  // its parent
  Gesture gesture_ = Gesture::spent;
  Point start_, finger_;
  bool held_ = false;  // this touch has lifted the building
  EdgeWait edge_;
  ActionHandle holdTimer_ = 0, edgeTimer_ = 0;
};
