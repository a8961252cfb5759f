#pragma once

#include <map>

#include "modules/huodong/interface/tierpage.h"

// The seven-day event: a reward for each day, and bonuses for three and for seven days in a row.
class SevenDayWindow : public BaseWindow {
 public:
  explicit SevenDayWindow(const std::map<int, int>& able);  // a claim_state by row of seq_reward

  void refresh();  // asks the server for them again

 private:
  void show(int index, int state);
  void claim(int index);

  std::shared_ptr<TierPage> page_;
};
