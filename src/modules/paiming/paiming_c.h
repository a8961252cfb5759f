#pragma once

#include "engine/weak.h"
#include "zarn/controller.h"

class LiteFrame;
class RankingWindow;

// Opens the rankings and hands them their lists.
class RankController : public BaseController {
 public:
  RankController();

 private:
  void openEntry();
  void openRanking();
  void closeCallback();

  Weak<LiteFrame> entry_;
  Weak<RankingWindow> ranking_;
};
