#pragma once

#include "ui/align.h"

// Adds children to a window at places of the design screen, which move apart on a wider one.
class SmartLayer {
 public:
  explicit SmartLayer(Node& window) : window_(&window) {}

  void addChild(const std::shared_ptr<Node>& node) {  // where it is
    window_->addChild(node);
    added_.push_back(node);
  }
  void addChild(const std::shared_ptr<Node>& node, float x, float y) {
    addChild(node);
    setPosition(*node, x, y);
  }

  void setParent(Node& window) { window_ = &window; }  // for those that are added from now on
  Node& getParent() const { return *window_; }
  std::vector<std::shared_ptr<Node>> getChildren() const {  // added here and not removed since, in order
    std::vector<std::shared_ptr<Node>> children;
    for (const auto& added : added_) {
      if (const auto node = added.lock(); node && node->getParent()) children.push_back(node);
    }
    return children;
  }

  static void setPosition(Node& node, float x, float y) { node.setPosition(fromDesign(x, y)); }
  static void halign(Node& node, UiAlignment mode) { alignAcross(node, mode); }
  static void valign(Node& node, UiAlignment mode) { alignUpright(node, mode); }
  static void setRelativeScaleX(Node& node) { node.setScale(display::fix_x_scale(), node.getScaleY()); }
  static void setRelativeScaleY(Node& node) { node.setScale(node.getScaleX(), display::fix_y_scale()); }

 private:
  Node* window_;  // which holds this object
  std::vector<std::weak_ptr<Node>> added_;
};
