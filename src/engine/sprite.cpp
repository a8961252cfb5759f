/*
 * Shows one sprite frame as a node, mirrored if asked, and offers actions that swap frames over
 * time or set the flip. setFrame gives the node the size of the whole picture, and draw turns the
 * frame into a Picture each time.
 */
#include "engine/sprite.h"

#include <utility>

#include "engine/renderer.h"

std::shared_ptr<Sprite> Sprite::create(SpriteFramePtr frame) {
  auto sprite = create();
  sprite->setFrame(std::move(frame));
  return sprite;
}

std::shared_ptr<Sprite> Sprite::createIfThere(const std::string& frame) {
  auto found = spriteFrames->check(frame);
  return found ? create(std::move(found)) : nullptr;
}

std::shared_ptr<Sprite> Sprite::fromFile(const std::string& file) {
  return create(SpriteFrame::of(textures->get(file)));
}

void Sprite::setFrame(SpriteFramePtr frame) {
  // A null frame leaves the old size in place, and draw then shows nothing.
  frame_ = std::move(frame);
  if (frame_) setContentSize(frame_->size);
}

Picture Sprite::picture() const {
  Picture picture = frame_->picture();
  const auto flip = [&picture](const Transform& way) {
    picture.box = way.bounds(picture.box);
    // The point is mirrored first and then looked up as before. In a frame 30 wide, a box from 2
    // to 12 moves to 18 to 28, and the point 18 reads the texture where 12 did.
    picture.toTexture = picture.toTexture * way;
  };
  if (flipX_) flip({-1, 0, 0, 1, frame_->size.width, 0});
  if (flipY_) flip({1, 0, 0, -1, 0, frame_->size.height});
  return picture;
}

void Sprite::draw(Renderer& renderer, const Transform& transform) {
  if (frame_ && getOpacity() > 0) renderer.draw(picture(), transform, getColor());
}

namespace action {

Action animate(std::vector<SpriteFramePtr> frames, double each) {
  const double length = each * static_cast<double>(frames.size());
  return over(length, [frames = std::move(frames)](Node& node) {
    auto* sprite = dynamic_cast<Sprite*>(&node);
    return [&frames, before = sprite ? sprite->getFrame() : nullptr](Node& n, float share) {
      auto* shown = dynamic_cast<Sprite*>(&n);
      if (!shown) return;
      // The small extra keeps a share such as 1/3 of three frames from rounding down to the frame
      // before. Share 1, or an empty list, gives the former frame.
      const auto i = static_cast<std::size_t>(share * static_cast<float>(frames.size()) + 1e-4F);
      shown->setFrame(share < 1 && i < frames.size() ? frames[i] : before);
    };
  });
}

Action flipX(bool flip) {
  return once([flip](Node& node) {
    if (auto* sprite = dynamic_cast<Sprite*>(&node)) sprite->setFlipX(flip);
  });
}

}  // namespace action
