#pragma once

#include <functional>

#include "ui/basepane.h"
#include "valueobject/juexing_vo.h"

// The hero's giant, and the grades and shreds that its next stage takes.
class GiantWindow : public BaseWindow {
 public:
  static constexpr int kOrder = 102;  // on the scene; the windows that it opens stand just above

  struct Actions {
    std::function<void()> upgrade;
    std::function<void(int item)> explainGrade;
  };

  explicit GiantWindow(const Actions& actions);

  void update();
  void playUpgradeEffect();  // and then updates

 private:
  void showGrades(const Vo_Juexing_Class& giant);
  void showShreds(const Vo_Juexing_Class& giant);
  void burst(const std::string& effect, const Node& over);

  const Weak<Node> pane_ = get<Node>("jurenhua");
  ActionHandle refresh_ = 0;
};
