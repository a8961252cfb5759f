#pragma once

#include <memory>

#include "engine/node.h"

class Sprite;

// The pulsing GO at the right edge of the screen, with an arrow that shows the way. It belongs in a node that
// lies at the origin of the screen.
class GoSign : public Node {
 public:
  enum class Way { normal, back, up, down };  // normal is forward

  static std::shared_ptr<GoSign> create() { return std::make_shared<GoSign>(); }
  GoSign();

  void UpdateArrow(Way way);
  static Way wayTo(Point goal, Point hero);

 private:
  std::shared_ptr<Sprite> arrow_;
  Way way_ = Way::back;
};
