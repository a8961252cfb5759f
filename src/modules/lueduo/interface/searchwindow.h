#pragma once

#include <functional>
#include <string>

#include "ui/basepane.h"
#include "zarn/subject.h"

class EditBox;
class EffectFigure;

// The player's plunder score, tokens and cooldown, and the button that looks for a rival. It reports
// EVENT_PLUNDER_COST_TO_PLUNDER, and during the cooldown EVENT_PLUNDER_FIGHT_CD.
class SearchWindow : public BaseWindow, public subject {
 public:
  SearchWindow();

  void RefreshMyPlunder();  // until then the button only asks for the plunder info again
  void RefreshCooldown();
  void UpdatePlunderToken();
  void setSearching(bool searching);  // the button is off, and the cooldown stands still
  std::string GetTargetName() const;  // whom a developer wants to meet; empty for anybody

 private:
  void addAccountBox();

  Weak<EditBox> account_;
  bool hasInfo_ = false, searching_ = false;
};

// Plays while a rival is looked for. `onEnd` is called after its first round, unless it has been removed by
// then.
class MatchingShow : public BaseCustomPane {
 public:
  explicit MatchingShow(const std::function<void()>& onEnd);

 private:
  void lookOn();

  Weak<EffectFigure> glass_;
};
