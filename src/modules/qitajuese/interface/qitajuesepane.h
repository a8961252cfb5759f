#pragma once

#include <view.pb.h>

#include "ui/basepane.h"
#include "zarn/subject.h"

class FortressView;

// Another player's fortress, to be dragged sideways. What is hidden or unfinished is left out.
class FortressVisitScreen : public Layer, public subject {
 public:
  explicit FortressVisitScreen(const pb::view::onFindPlunderInfo& target);

 private:
  void addOwner(const pb::Rival& rival, int score);
  void addExit();
  void addGuard(const pb::Mercenary& guard);

  std::shared_ptr<FortressView> view_;
};
