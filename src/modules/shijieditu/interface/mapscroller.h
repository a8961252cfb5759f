#pragma once

#include <functional>

#include "engine/layer.h"
#include "engine/touch.h"

// Pages as wide as the screen, side by side. They follow a finger, and slide to a whole page when it lifts.
class MapScroller : public TouchNode {
 public:
  explicit MapScroller(int lastPage);  // the last that can be reached, from 1

  const std::shared_ptr<Layer> map = Layer::create();

  // Places are those of the map.
  std::function<void(Point)> onPress, onTap;
  std::function<void()> onRelease, onMove, onSlideEnd;

  int page() const;  // the one in view
  int lastPage() const { return lastPage_; }
  void jumpTo(int page);

 protected:
  bool touchBegan(const Touch& touch) override;
  void touchMoved(const Touch& touch) override;
  void touchEnded(const Touch& touch) override;
  void touchCancelled(const Touch& touch) override;

 private:
  float offset() const { return map->getPosition().x; }
  float offsetOf(int page) const;
  void slideTo(int page);

  const int lastPage_;
  int pressedPage_ = 1;
  float fingerX_ = 0;  // where the finger holds the map
  bool sliding_ = false, ignoresFinger_ = false;
};
