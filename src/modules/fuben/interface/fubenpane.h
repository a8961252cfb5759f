#pragma once

#include <optional>

#include "ui/basepane.h"
#include "util/guidecomponent.h"
#include "valueobject/fuben_vo.h"
#include "zarn/subject.h"

class DeployBar;

// One copy before the player fights it: its story, cost, stars and drops, and the team. It reports
// EVENT_COPY_CLICK.
class CopyWindow : public BaseWindow, public subject {
 public:
  explicit CopyWindow(const Vo_Fuben_Class& copy);

  void refresh();
  void refresh_select();  // the counters of the model are this copy's from now on

  std::shared_ptr<DeployBar> deployPane() const { return bar_; }  // null for a reward copy
  std::optional<GuideComponentInfo> GetDeployGrid(int slot);      // 1 to 3

 private:
  int kind() const { return copy_.row->copy_type; }
  int challenges() const;
  void showStarsAndTeam();
  void sweep();

  const Vo_Fuben_Class copy_;
  std::shared_ptr<DeployBar> bar_;
  bool selected_ = false;
};
