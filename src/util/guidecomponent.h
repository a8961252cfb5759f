#pragma once

#include <optional>

#include "config/gevents.h"
#include "engine/node.h"
#include "engine/weak.h"

// Where a widget is, for the tutorial to point at it.
struct GuideComponentInfo {
  float x = 0, y = 0;  // within the container
  float width = 0, height = 0;
  Weak<Node> container;  // the widget itself, or a layer that it lies in
  int inEyes = 0;        // on a map that pans: 1 on an earlier screen, 2 on a later one
};

// Nothing once the widget is gone.
inline std::optional<GuideComponentInfo> get_guide_component_info(const Weak<Node>& widget,
                                                                  bool noPosition = false) {
  const auto node = widget.lock();
  if (!node) return {};
  const Point place = noPosition ? Point() : node->getPosition();
  return GuideComponentInfo{place.x, place.y, node->getContentSize().width, node->getContentSize().height,
                            widget};
}
