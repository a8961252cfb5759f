#pragma once

#include "engine/sprite.h"

// A picture that fills the node's size: its corners keep theirs, its middle stretches.
class NineSlice : public Sprite {
 public:
  // `middle` is the part that stretches, from the picture's top left corner; without a width or a height it
  // is the middle third. No size means the picture's own.
  static std::shared_ptr<NineSlice> create(const std::string& frame, Size size = {}, Rect middle = {}) {
    return create(spriteFrames->get(frame), size, middle);
  }
  static std::shared_ptr<NineSlice> create(SpriteFramePtr frame, Size size = {}, Rect middle = {});

  void setFrame(SpriteFramePtr frame) override;  // and keeps the node's size
  void setMiddle(const Rect& middle) { middle_ = middle; }

 protected:
  void draw(Renderer& renderer, const Transform& transform) override;

 private:
  Rect middle_;
};
