#include "engine/sprite.h"

#include <utility>

#include "engine/renderer.h"

std::shared_ptr<Sprite> Sprite::create(SpriteFramePtr frame) {
  auto sprite = create();
  sprite->setFrame(std::move(frame));
  return sprite;
}

std::shared_ptr<Sprite> Sprite::fromFile(const std::string& file) {
  const auto texture = textures->get(file);
  const Size size = texture->size();
  return create(std::make_shared<SpriteFrame>(SpriteFrame{texture, {0, 0, size.width, size.height}, size}));
}

void Sprite::setFrame(SpriteFramePtr frame) {
  frame_ = std::move(frame);
  if (frame_) setContentSize(frame_->size);
}

Rect Sprite::pictureBox() const {
  const float width = frame_->rotated ? frame_->part.height : frame_->part.width;
  const float height = frame_->rotated ? frame_->part.width : frame_->part.height;
  const Point middle{frame_->size.width / 2 + (flipX_ ? -frame_->offset.x : frame_->offset.x),
                     frame_->size.height / 2 + (flipY_ ? -frame_->offset.y : frame_->offset.y)};
  return {middle.x - width / 2, middle.y - height / 2, width, height};
}

void Sprite::draw(Renderer& renderer, const Transform& transform) {
  if (!frame_ || getOpacity() == 0) return;
  Transform way = transform;
  Rect box = pictureBox();
  if (flipX_ || flipY_) {
    const Point middle = box.center();
    way = way * Transform{flipX_ ? -1.0F : 1.0F,    0, 0, flipY_ ? -1.0F : 1.0F, flipX_ ? 2 * middle.x : 0,
                          flipY_ ? 2 * middle.y : 0};
  }
  if (frame_->rotated) {  // turned back by a quarter about the lower left corner
    way = way * Transform{0, 1, -1, 0, box.right(), box.y};
    box = {0, 0, frame_->part.width, frame_->part.height};
  }
  renderer.draw(*frame_->texture, frame_->part, box, way, getColor());
}

namespace action {

Action animate(std::vector<SpriteFramePtr> frames, double each) {
  const double length = each * static_cast<double>(frames.size());
  return over(length, [frames = std::move(frames)](Node& node) {
    auto* sprite = dynamic_cast<Sprite*>(&node);
    return [&frames, before = sprite ? sprite->getFrame() : nullptr](Node& n, float share) {
      auto* shown = dynamic_cast<Sprite*>(&n);
      if (!shown) return;
      const auto i = static_cast<std::size_t>(share * static_cast<float>(frames.size()) + 1e-4F);
      shown->setFrame(share < 1 && i < frames.size() ? frames[i] : before);
    };
  });
}

}  // namespace action
