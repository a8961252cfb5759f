#pragma once

#include <string>

#include "data/guide.h"
#include "engine/node.h"
#include "modules/yindao/probes.h"

// What the tutorial draws at a widget.

class EffectFigure;

inline constexpr const char* kHandFigure = "ui_novice_shou";
inline constexpr const char* kBoxFrame = "ui_novice_textbg05.png";

// It lies on the screen, and no window lies over it. Of a map that has to be panned first, the map counts.
bool isInSight(const GuideTarget& target);
bool isInView(const GuideTargets& targets);  // any of them

// All that is drawn for a step. An explanation, which a tap on `catcher` ends, hides while a window that was
// opened since keeps that tap.
class StepDrawing : public Node {
 public:
  Weak<Node> catcher;

 private:
  void settle() override;
};

// Lies on the scene and follows its target there, so that no neighbour of the widget covers it and no list
// cuts it. It hides while the target is out of sight.
class Hint : public Node {
 protected:
  Hint(GuideTarget target, Point offset);

  // `spot` is the target's middle plus the offset, in points of the screen.
  virtual void follow(Point spot) = 0;
  Rect onScreen(const Rect& box) const;  // of a box in the target's container
  const GuideTarget& target() const { return target_; }

  const std::shared_ptr<Node> body_ = Node::create();

 private:
  void settle() override;

  GuideTarget target_;
  Point offset_;
};

// A few words beside the target. It is placed so that it does not cover the target and stays on the screen.
class Bubble : public Hint {
 public:
  Bubble(const GuideTarget& target, const data::GuideResourceRow& element);

 private:
  void follow(Point spot) override;

  float below_ = 0;  // height of the footnote
};

// A frame around the target, or a ring as wide as it.
class PulsingFrame : public Hint {
 public:
  PulsingFrame(const GuideTarget& target, Point offset, const std::string& frame, Size size);

 private:
  void follow(Point spot) override;
};

// Darkens the screen, except for the frame among its siblings.
class Spotlight : public Node {
 public:
  Spotlight();

 private:
  void settle() override;
};

// Taps the target, perhaps after a flight from the middle of the screen.
class PointingHand : public Hint {
 public:
  PointingHand(const GuideTarget& target, Point offset, bool flies);

 private:
  void follow(Point spot) override;
  void land();

  std::shared_ptr<EffectFigure> figure_;
  float flown_ = 0;  // share of the way
};

// Shows which way to drag a map whose target lies off the screen.
class SwipeHint : public Hint {
 public:
  explicit SwipeHint(const GuideTarget& target);

 private:
  void follow(Point) override {}
};
