#pragma once

#include <vector>

#include "engine/weak.h"

class Character;
class Node;
struct MapLayout;

// Keeps a shadow, and for the player's party a ring, on the floor below each character that has one.
class Shadows {
 public:
  Shadows(Node& layer, const MapLayout& layout) : layer_(layer), layout_(layout) {}

  void AddCharacterShadow(const Character& character);
  void AddCharacterPositionWake(const Character& character);  // the ring
  void RemoveCharacterShadow(const Character& character);     // and the ring
  void UpdateShadows();

  // Its height above the ground; platforms don't count.
  float GetDistFromWall(const Character& character) const;

 private:
  struct Mark {
    const Character* character;
    Weak<Node> sprite;
  };

  void add(const Character& character, const std::shared_ptr<Node>& sprite, float size);

  Node& layer_;
  const MapLayout& layout_;
  std::vector<Mark> marks_;
};
