#pragma once

#include "data/guide.h"
#include "engine/touch.h"
#include "modules/yindao/interface/hints.h"
#include "zarn/subject.h"

// Draws the current step of the tutorial over whatever screen is open. It dispatches GEVENT_WAY_ONE when an
// explanation is tapped away, and GEVENT_SLIDE_FINISH when a map needs no panning. All that it draws goes
// with the scene.
class GuideOverlay : public subject {
 public:
  GuideOverlay();

  static void preLoadResource();

  void CreateGuideSprite(const data::GuideRow& step, const GuideTargets& targets);
  void over();

  bool pointsAtSomething() const { return root_ && isInView(targets_); }
  bool wouldChange(const GuideTargets& targets) const;

 private:
  void addElement(const data::GuideResourceRow& element);
  void addHand(const GuideTarget& target, Point offset);
  void addTapCatcher();

  Weak<StepDrawing> root_;
  // One for all explanations, so that it also gets the quick taps of who skips them.
  const std::shared_ptr<PriorityLayer> catcher_ = PriorityLayer::create();
  GuideTargets targets_;
  bool pans_ = false;  // the step only leads to its target
  Point lastFlight_;   // the middle of the last target that a hand flew to
};
