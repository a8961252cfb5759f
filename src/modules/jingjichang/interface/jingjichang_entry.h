#pragma once

#include <memory>

#include "modules/jingjichang/jingjichang_m.h"
#include "ui/basepane.h"
#include "zarn/subject.h"

class LadderMap;

// The arena's main screen: three opponents on the tower, the player's own standing, and the log.
class ArenaEntry : public BaseCustomPane, public subject {
 public:
  ArenaEntry();

  void refresh();        // the player's own block
  void refreshServer();  // everything, from the model
  void refreshChangeBatch(const LadderEntries& opponents);
  bool hasData() const { return hasData_; }  // once the server has told where the player stands
  bool takeNewRank();  // true once for each rank that the player gets while the screen is open

 private:
  void bindButtons();
  void fitToScreen();
  void Refresh_cooling();
  void expandLog(bool expanded);
  void switchView();
  void clickEndAniFresh();
  void showCards(const LadderEntries& opponents);
  void pick(std::size_t card);

  std::shared_ptr<LadderMap> ladder_;
  int rank_ = 0;       // that the tower is shown for
  int knownRank_ = 0;  // that the opponents are for, or will be once the reply is here
  bool showsTop_ = false, hasData_ = false;
  LadderEntries shown_;
};
