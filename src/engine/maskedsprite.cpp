/*
 * Draws sprites in two ways of their own: through a mask, or under a dial's shade. A masked sprite
 * has the mask's size and coordinates, whatever picture lies behind it.
 */
#include "engine/maskedsprite.h"

#include <numbers>
#include <utility>

#include "engine/renderer.h"

std::shared_ptr<MaskedSprite> MaskedSprite::create(const std::string& frame, const std::string& mask) {
  auto sprite = std::make_shared<MaskedSprite>();
  // The mask must be there first, since setFrame() reads its size.
  sprite->mask_ = spriteFrames->get(mask);
  sprite->setFrame(spriteFrames->get(frame));
  return sprite;
}

void MaskedSprite::setFrame(SpriteFramePtr frame) {
  Sprite::setFrame(std::move(frame));
  setContentSize(mask_->size);
}

void MaskedSprite::draw(Renderer& renderer, const Transform& transform) {
  if (!getFrame() || getOpacity() == 0) return;
  const Size size = getFrame()->size, window = mask_->size;
  // Middle on middle, then the offset: a picture 60 wide in a mask of 100 with offset 10 starts at
  // 20 + 10 = 30.
  const Point corner{(window.width - size.width) / 2 + offset_.x,
                     (window.height - size.height) / 2 + offset_.y};
  Picture behind = picture();
  behind.box.x += corner.x;
  behind.box.y += corner.y;
  // The box has moved, so the way to the texture first takes the shift back; else another part of
  // the sheet would show.
  behind.toTexture = behind.toTexture * Transform{1, 0, 0, 1, -corner.x, -corner.y};
  renderer.drawMasked(behind, transform, getColor(), mask_->picture());
}

std::shared_ptr<SkillSprite> SkillSprite::create(const std::string& frame, bool rim) {
  auto sprite = std::make_shared<SkillSprite>();
  sprite->setFrame(spriteFrames->get(frame));
  sprite->rim_ = rim;
  return sprite;
}

// angle_ starts at 4, beyond pi, so a sprite without a rim is drawn plainly until setPI() shades
// it.
void SkillSprite::draw(Renderer& renderer, const Transform& transform) {
  // A dial needs a draw call of its own; a plain picture is drawn together with others of its sheet.
  if (!rim_ && angle_ >= std::numbers::pi_v<float>) return Sprite::draw(renderer, transform);
  if (getFrame() && getOpacity() > 0) renderer.drawDial(picture(), transform, getColor(), angle_, rim_);
}
