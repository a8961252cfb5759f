#pragma once

#include "engine/label.h"
#include "engine/sprite.h"
#include "formula/fortress.h"

// A fortress building with its level and the bar of its timer. The node's box is its footprint.
class BuildingPicture : public Node {
 public:
  BuildingPicture();

  void show(const fortress::Building& building);  // all but its place
  Sprite& sprite() { return *sprite_; }

 private:
  void showTimer(const fortress::Building& building);

  const std::shared_ptr<Sprite> sprite_ = Sprite::create();
  const std::shared_ptr<Sprite> badge_ = Sprite::create("ui_defense_level_bg.png");
  const std::shared_ptr<Label> level_;
  Weak<Node> bar_;
};
