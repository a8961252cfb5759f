#pragma once

#include "engine/layer.h"
#include "engine/weak.h"
#include "zarn/subject.h"

class DeployBar;
class FortressView;
class RaidClock;
class TextButton;
struct DeploySlot;
struct RaidTarget;

// A rival's fortress to look over, with what a raid can win and the team for it. After a minute the raid
// begins by itself. It reports the taps of its three buttons; a revenge has events of its own, and no next
// target.
class TargetScreen : public Layer, public subject {
 public:
  explicit TargetScreen(const RaidTarget& target);

  void RefreshTarget(const RaidTarget& target);  // with a full minute
  void HideTarget();                             // until the search has ended
  // No raid can begin meanwhile, nor while the rival is not known.
  void setSearching(bool searching, bool isRivalKnown);
  void stopClock();  // the raid then begins only by its button
  void RefreshResource();
  void RefreshDeploy(const DeploySlot& slot);

 private:
  void addPanels();
  void addButtons();
  void showRival(const RaidTarget& target);
  void tick();
  void begin();

  const bool isRevenge_;
  Weak<FortressView> fortress_;
  Weak<RaidClock> clock_;
  Weak<DeployBar> deploy_;
  Weak<TextButton> start_, next_;  // a revenge has no next one
  int seconds_ = 0;
  bool searching_ = false, timed_ = true;
};
