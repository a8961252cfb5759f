#pragma once

#include <optional>

#include "ui/basepane.h"
#include "valueobject/pingjia_vo.h"

// What a grade of an appraisal demands, how much of that the player has, and the bonus that it gives.
class ConditionWindow : public BaseWindow {
 public:
  ConditionWindow();

  // One of the two, once. `required` and `next` carry the player's progress.
  void showRequired(const Vo_Pingjia_Class& required);
  void showProgress(const std::optional<Vo_Pingjia_Class>& current, const Vo_Pingjia_Class& next);

  std::shared_ptr<Node> getUpPane() const { return pane_->get<Node>("pingjia01"); }
  std::shared_ptr<Node> getDownPane() const { return pane_.lock(); }

 private:
  void showRows(const Vo_Pingjia_Class& grade);

  const Weak<Node> pane_ = get<Node>("zipane01");
};
