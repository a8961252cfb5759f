#pragma once

#include <functional>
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

  std::shared_ptr<DeployBar> deployPane() const { return bar_; }  // null for a reward copy
  std::optional<GuideComponentInfo> GetDeployGrid(int slot);      // 1 to 3

 private:
  int kind() const { return copy_.row->copy_type; }
  int challenges() const;
  void showStarsAndTeam();
  void whenSelected(const std::function<void()>& goOn);
  void sweep();

  const Vo_Fuben_Class copy_;
  std::shared_ptr<DeployBar> bar_;
};
