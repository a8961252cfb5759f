#pragma once

#include <string>

#include "ui/basepane.h"

// A speaker's portrait and one line, on a strip across the middle of the screen. It takes no touches.
class TutorDialogue : public BaseCustomPane {
 public:
  explicit TutorDialogue(const std::string& line);

  void setPortrait(const std::string& frame);  // an unknown frame leaves the portrait as it is
};
