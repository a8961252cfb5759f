#pragma once

#include <vector>

#include "engine/node.h"

// Scenery at several distances: when the layer around it moves, each part moves along by a ratio of its own.
class Parallax : public Node {
 public:
  static std::shared_ptr<Parallax> create() { return std::make_shared<Parallax>(); }

  // 1 stays with the ground, less lags behind like distant hills, more runs ahead.
  void addPart(const std::shared_ptr<Node>& part, int z, Point ratio, Point offset = {});

 protected:
  void settle() override;

 private:
  struct Part {
    Weak<Node> node;
    Point ratio, offset;
  };

  std::vector<Part> parts_;
};
