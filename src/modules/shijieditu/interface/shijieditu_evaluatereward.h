#pragma once

#include "ui/basepane.h"

// The three rewards for the stars of one chapter. A tap on a row asks the server for it.
class StarRewardWindow : public BaseWindow {
 public:
  explicit StarRewardWindow(int chapter);

  void refresh();

  std::shared_ptr<Node> row(int tier) const;  // from 1; null for another number

 private:
  const int chapter_;
};

void tellClaim(int retcode);  // of the reply; the window may have been closed
