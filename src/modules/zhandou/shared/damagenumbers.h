#pragma once

#include <memory>

#include "engine/node.h"

class Battlefield;
class Label;
class Sprite;
struct DamageNumber;

// Shows a number for every hit of a battle, and counts the hero's combo at the right edge. It belongs at the
// origin of the HUD, and listens to the battle by itself.
//
//   hud->addChild(DamageNumbers::create(field), ORDER_OBJECT_UI);
class DamageNumbers : public Node {
 public:
  static std::shared_ptr<DamageNumbers> create(const Weak<Battlefield>& field) {
    return std::make_shared<DamageNumbers>(field);
  }
  explicit DamageNumbers(const Weak<Battlefield>& field);
  ~DamageNumbers() override;

  void showDamageNum(const DamageNumber& number);
  void showCombo(int count);
  void show_random_resource(int count);  // pick-ups, in the place of the combo

 private:
  void showCount(int count, Point place, const char* background);

  Weak<Battlefield> field_;
  std::shared_ptr<Sprite> background_;
  std::shared_ptr<Label> count_;
};
