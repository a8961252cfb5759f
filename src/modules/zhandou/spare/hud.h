#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/layer.h"

class Label;
class TimeShow;

// Older pieces of a battle's HUD.

// Arrows at the edges of the screen that blink for monsters more than a screen away.
class MonsterWarning : public Node {
 public:
  MonsterWarning();

  void UpdateMonsterWarning(Point hero, const std::vector<Point>& monsters);
};

// A time on its own. Placed by its middle.
class TimePanel : public Layer {
 public:
  explicit TimePanel(int seconds = 60);

  void SetTime(int seconds);

 protected:
  std::shared_ptr<TimeShow> time_;
};

// Three stars over a clock, which turns red for good with SetRedTime.
class StarPanel : public TimePanel {
 public:
  enum Star { left, middle, right };

  explicit StarPanel(int seconds = 60);

  void SetRedTime(int seconds);
  void ShowStar(Star star, bool shown = true) { stars_[star]->setVisible(shown); }

 private:
  std::array<Weak<Node>, 3> stars_;
  std::shared_ptr<Label> red_;
};

// A narrow column of the loot that can be won. Placed by the middle of its heading.
class LootColumn : public Node {
 public:
  struct Loot {
    std::string icon;
    int count = 0;
  };

  explicit LootColumn(const std::vector<Loot>& loot);
};
