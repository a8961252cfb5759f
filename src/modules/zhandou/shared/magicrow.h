#pragma once

#include <functional>
#include <map>

#include "engine/layer.h"

class Button;
class Label;
class SkillSprite;

// The buttons of a raid for the hero's curse items, each with its count and a cooldown shade. Placed by its
// middle; the buttons are named magic101 and so on.
class MagicRow : public Layer {
 public:
  explicit MagicRow(const std::function<void(int id)>& onTap);

  void setCount(int id, int count);  // at 0 the button is disabled for good
  void SetCD(float angle);           // of all that are left: from -3.14, shaded, to 3.14, clear

 private:
  struct Item {
    Weak<Button> button;
    Weak<SkillSprite> dial;
    Weak<Label> count;
  };

  std::map<int, Item> owned_;
};
