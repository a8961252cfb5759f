#pragma once

#include "ui/basepane.h"

// The three rewards for the stars of one chapter. A tap on a row asks the server for it.
class StarRewardWindow : public BaseWindow {
 public:
  explicit StarRewardWindow(int chapter);

  void refresh();
  void getRewardRes(int retcode);  // the model knows of the claim by then

  std::shared_ptr<Node> row(int tier) const;  // from 1; null for another number

 private:
  const int chapter_;
};
