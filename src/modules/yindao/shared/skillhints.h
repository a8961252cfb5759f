#pragma once

#include <functional>
#include <memory>
#include <string>

#include "ui/basepane.h"

// The panel at the left edge of a battle that tells which button casts which skill. A tap slides it out of
// the way, and back. It belongs in a node that lies at the origin of the screen.
class SkillHints : public BaseCustomPane {
 public:
  static std::shared_ptr<SkillHints> forHero(int skills);  // a row for each that is open
  static std::shared_ptr<SkillHints> forGiant();
  explicit SkillHints(const std::string& layout);

  void setOut();  // at once
  std::function<void(bool isOut)> onToggle;

 private:
  void endBelow(int row);
  void toggle();
  void pointArrow(bool left);
  float travel() const;

  bool isOut_ = false;
};
