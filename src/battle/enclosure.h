#pragma once

#include "engine/weak.h"

class Battlefield;
class Node;

// Holds a fight on a stretch of the map. Where that ends inside the map, a cliff rises from the ground.
class Enclosure {
 public:
  explicit Enclosure(Battlefield& field) : field_(field) {}

  void set(float left, float right);

 private:
  struct End {
    float border = 0;
    Weak<Node> cliff;
  };

  void move(End& end, float border, bool isRight);

  Battlefield& field_;
  End left_, right_;
};
