#pragma once

#include <functional>

#include "engine/node.h"

// The nine cards of a stage in the panel tongyong/pub_pub_5, drawn from the model. Positions count from 1.
class CardTable {
 public:
  CardTable(const Weak<Node>& panel, const std::function<void(int pos)>& onTap);

  void draw() const;
  void flip(int pos, std::function<void()> onEnd) const;  // takes half a second
  std::shared_ptr<Node> back(int pos) const { return panel_->get<Node>("ka0" + std::to_string(pos)); }

 private:
  std::shared_ptr<Node> face(int pos) const { return panel_->get<Node>("kabm0" + std::to_string(pos)); }
  void drawFace(int pos) const;

  Weak<Node> panel_;
};
