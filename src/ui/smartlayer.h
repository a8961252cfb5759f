#pragma once

#include "ui/align.h"

// Adds children to a window at places of the design screen, which move apart on a wider one.
class SmartLayer {
 public:
  explicit SmartLayer(Node& window) : window_(&window) {}

  void addChild(const std::shared_ptr<Node>& node) { window_->addChild(node); }  // where it is
  void addChild(const std::shared_ptr<Node>& node, float x, float y) {
    window_->addChild(node);
    setPosition(*node, x, y);
  }

  static void setPosition(Node& node, float x, float y) { node.setPosition(fromDesign(x, y)); }
  static void halign(Node& node, UiAlignment mode) { alignAcross(node, mode); }
  static void valign(Node& node, UiAlignment mode) { alignUpright(node, mode); }
  static void setRelativeScaleX(Node& node) { node.setScale(display::fix_x_scale(), node.getScaleY()); }
  static void setRelativeScaleY(Node& node) { node.setScale(node.getScaleX(), display::fix_y_scale()); }

 private:
  Node* window_;  // which holds this object
};
