#pragma once

#include <functional>

#include "data/hero.h"
#include "native/armature.h"

// A hero who jumps to the front and shows his four skills again and again. His feet are at the node's place.
class HeroStage : public Node {
 public:
  // `shows` is called when a skill begins, with its slot, from 0.
  HeroStage(const data::HeroRow& hero, std::function<void(int slot)> shows);

  void perform(int slot);  // now, and goes on from there

 private:
  int hero_;
  std::function<void(int slot)> shows_;
  std::shared_ptr<EffectFigure> figure_;
};
