#pragma once

#include <string>

#include "engine/node.h"
#include "engine/spriteframes.h"

// A picture, placed by its middle.
class Sprite : public Node {
 public:
  static std::shared_ptr<Sprite> create() { return std::make_shared<Sprite>(); }
  static std::shared_ptr<Sprite> create(const std::string& frame) { return create(spriteFrames->get(frame)); }
  static std::shared_ptr<Sprite> create(SpriteFramePtr frame);
  static std::shared_ptr<Sprite> createIfThere(const std::string& frame);  // null when the frame is missing
  static std::shared_ptr<Sprite> fromFile(const std::string& file);

  Sprite() { setAnchor({0.5, 0.5}); }

  virtual void setFrame(SpriteFramePtr frame);  // and takes its size
  const SpriteFramePtr& getFrame() const { return frame_; }
  void setFlipX(bool flip) { flipX_ = flip; }
  void setFlipY(bool flip) { flipY_ = flip; }
  bool isFlipX() const { return flipX_; }

 protected:
  void draw(Renderer& renderer, const Transform& transform) override;

  // What the frame shows, in the node's points. The node's size changes its box alone, never the picture.
  Picture picture() const;

 private:
  SpriteFramePtr frame_;
  bool flipX_ = false, flipY_ = false;
};

namespace action {
// Shows the frames for `each` seconds; a sprite gets its former frame back at the end.
Action animate(std::vector<SpriteFramePtr> frames, double each);
Action flipX(bool flip);
}  // namespace action
