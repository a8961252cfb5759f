/*
 * Looks frames up by name before a sprite is touched, and can keep the sprite's size across the
 * change.
 */
#include "util/pictures.h"

#include "zarn/log.h"

void setDisplayFrame(Sprite& sprite, const std::string& frame) {
  if (auto found = spriteFrames->check(frame)) return sprite.setFrame(std::move(found));
  vellog("warning : this img is missing:", frame);
}

void setSpriteFrame(Sprite& sprite, const std::string& frame) {
  // Read before the change, as a new frame may bring its own size.
  const Size size = sprite.getContentSize();
  setDisplayFrame(sprite, frame);
  sprite.setContentSize(size);
}
