#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "ui/basepane.h"

class Battlefield;
class Character;

// The whole map in small, at the upper right: the hero, the monsters that were there at the start, and the
// portal once it is open.
class MiniMap : public BaseCustomPane {
 public:
  // Its button shows only with a handler; the dungeon gives none.
  explicit MiniMap(const Weak<Battlefield>& field, const std::function<void()>& switch_callback = {});

  void AddTransport(Point place);
  void switch_mini_map();  // hides it, or shows it again

 private:
  void Update();
  Point scale_location(Point place) const;
  std::shared_ptr<Node> addMark(const char* frame, Point place);

  Weak<Battlefield> field_;
  std::shared_ptr<Node> ground_, hero_;
  std::vector<std::pair<Weak<Character>, Weak<Node>>> marks_;
};
