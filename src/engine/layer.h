#pragma once

#include "engine/node.h"

// A group with a size of its own. Placed by its lower left corner, scaled and turned about its middle.
class Layer : public Node {
 public:
  static std::shared_ptr<Layer> create(Size size = {}) { return std::make_shared<Layer>(size); }

  explicit Layer(Size size = {}) {
    setAnchor({0.5, 0.5});
    setAnchorCounts(false);
    setContentSize(size);
  }
};

// A layer filled with its colour.
class ColorLayer : public Layer {
 public:
  static std::shared_ptr<ColorLayer> create(Color color = {0, 0, 0, 100}, Size size = {}) {
    return std::make_shared<ColorLayer>(color, size);
  }

  ColorLayer(Color color, Size size) : Layer(size) {
    setColor(color);
    setOpacity(color.a);
  }

 protected:
  void draw(Renderer& renderer, const Transform& transform) override;
};

// What the director shows: the root of everything on the screen.
class Scene : public Node {
 public:
  static std::shared_ptr<Scene> create() { return std::make_shared<Scene>(); }

  bool isScene() const override { return true; }
};
