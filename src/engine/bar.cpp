/*
 * Draws bars in two ways: ProgressSprite cuts its picture off, Bar squeezes its pictures.
 * ProgressSprite keeps the shares and applies them at each draw. Bar keeps place, full size and
 * fraction for each picture, and its setters pass every change through fit(), which moves and
 * scales the child sprite.
 */
#include "engine/bar.h"

#include <algorithm>

#include "engine/renderer.h"

std::shared_ptr<ProgressSprite> ProgressSprite::create(const std::string& frame) {
  auto sprite = std::make_shared<ProgressSprite>();
  sprite->setAnchor({0, 0});
  sprite->setFrame(spriteFrames->get(frame));
  return sprite;
}

void ProgressSprite::setFraction(float x, float y) {
  x_ = std::clamp(x, 0.0F, 1.0F);
  y_ = std::clamp(y, 0.0F, 1.0F);
}

void ProgressSprite::draw(Renderer& renderer, const Transform& transform) {
  if (!getFrame() || getOpacity() == 0) return;
  const Size size = getFrame()->size;
  const Size shown{size.width * x_, size.height * y_};
  Picture part = picture();
  // `start_` shares out the hidden rest: for a width of 200, a share of 0.25 and a start of 1, the
  // part begins at 150 and is 50 wide.
  part.box = common(part.box, {(size.width - shown.width) * start_.x, (size.height - shown.height) * start_.y,
                               shown.width, shown.height});
  renderer.draw(part, transform, getColor());
}

std::shared_ptr<Bar> Bar::create(Size size) {
  auto bar = std::make_shared<Bar>();
  bar->setContentSize(size);
  bar->setAnchor({0.5, 0.5});
  return bar;
}

bool Bar::addPicture(const std::string& frame, Point place) {
  auto sprite = Sprite::createIfThere(frame);
  // A missing frame takes up no index, so the pictures after it count one lower.
  if (!sprite) return false;
  addChild(sprite);
  parts_.push_back({sprite, place, sprite->getContentSize()});
  fit(parts_.back());
  return true;
}

void Bar::setFraction(float fraction) {
  for (std::size_t i = 0; i < parts_.size(); ++i) setFraction(fraction, i);
}

void Bar::setFraction(float fraction, std::size_t index) {
  if (index >= parts_.size()) return;
  parts_[index].fraction = std::clamp(fraction, 0.0F, 1.0F);
  fit(parts_[index]);
}

void Bar::setFullSize(Size size) {
  for (Part& part : parts_) {
    part.full = size;
    fit(part);
  }
}

void Bar::setFullPosition(Point place, std::size_t index) {
  if (index >= parts_.size()) return;
  parts_[index].place = place;
  fit(parts_[index]);
}

void Bar::setIndentRight() {
  indentRight_ = true;
  for (const Part& part : parts_) fit(part);
}

void Bar::fit(const Part& part) const {
  const Size own = part.sprite->getContentSize();
  part.sprite->setAnchor({indentRight_ ? 1.0F : 0.0F, 0});
  part.sprite->setPosition(part.place + Point{indentRight_ ? part.full.width : 0, 0});
  part.sprite->setScale(part.full.width * part.fraction / own.width, part.full.height / own.height);
}
