/*
 * Cuts a sprite for each char out of a grid of equal cells and sets them side by side; a new text
 * replaces them all.
 */
#include "ui/spare/labelatlas.h"

#include <algorithm>

#include "engine/sprite.h"

LabelAtlas::LabelAtlas(const std::string& text, std::string file, Size character, char first)
    : file_(std::move(file)), character_(character), first_(first) {
  setString(text);
}

void LabelAtlas::setString(const std::string& text) {
  removeAllChildren();
  const auto texture = textures->get(file_);
  const auto [width, height] = character_;
  // At least 1, as it divides below.
  const int perRow = std::max(1, static_cast<int>(texture->size().width / width));
  float x = 0;
  for (const char character : text) {
    // From '0' with ten cells in a row, 'A' has place 17: column 7 of row 1. Codes below first_
    // show the first cell.
    const int place = std::max(0, character - first_);
    const float column = static_cast<float>(place % perRow), row = static_cast<float>(place / perRow);
    const auto sprite =
        Sprite::create(SpriteFrame::of(texture, {column * width, row * height, width, height}));
    sprite->setAnchor({0, 0});
    sprite->setPosition(x, 0);
    addChild(sprite);
    x += width;
  }
  setContentSize({x, height});
}
