#pragma once

#include <optional>
#include <vector>

#include "battle/skill/homingarc.h"
#include "engine/weak.h"

class Battlefield;
class Node;

// The orbs of awakening energy that burst out of a dead monster and fly into the main character. They are
// only show: the caller grants the energy.
class EnergyOrbs {
 public:
  explicit EnergyOrbs(Battlefield& field) : field_(field) {}

  void Create(const Node& monster, int count);  // none without a main character
  void Dispose();
  void update();  // one frame
  std::size_t size() const { return orbs_.size(); }

 private:
  struct Orb {
    Weak<Node> effect;
    Point drift;  // a frame
    int frames = 0;
    std::optional<HomingArc> arc;
  };

  static void move(Orb& orb, Point hero);

  Battlefield& field_;
  std::vector<Orb> orbs_;
};
