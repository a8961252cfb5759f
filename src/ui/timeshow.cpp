/*
 * Splits a duration into its largest unit and the next smaller one and sets them in a row as
 * numbers with pictures. SetNum() starts from no children and an empty size, and add() then uses
 * the content size as its pen: each part goes to the right end and widens it.
 */
#include "ui/timeshow.h"

#include <algorithm>

#include "engine/sprite.h"
#include "ui/number.h"

constexpr struct {
  int seconds;
  std::string data::Skin::*picture;
} kUnits[] = {{86400, &data::Skin::day_img},
              {3600, &data::Skin::hour_img},
              {60, &data::Skin::min_img},
              {1, &data::Skin::sec_img}};

TimeShow::TimeShow(int seconds, const WidgetSkin& skin, std::string font)
    : skin_(skin.over("timeshow")), font_(std::move(font)) {
  setAnchorCounts(true);
  SetNum(seconds);
}

void TimeShow::SetNum(int seconds) {
  seconds_ = std::max(0, seconds);
  removeAllChildren();
  setContentSize({});
  // Comparing with at least 1 lets a duration of 0 stop at the seconds and show a 0, instead of
  // running off the table.
  const auto* unit = kUnits;
  while (unit->seconds > std::max(1, seconds_)) ++unit;
  add(seconds_ / unit->seconds, skin_.*unit->picture);
  if (unit->seconds == 1) return;
  const int rest = seconds_ % unit->seconds;
  ++unit;
  // 90061 seconds show 1 day and 1 hour. 86460 show 1 day alone, since the 60 left make no hour,
  // and the minutes aren't tried.
  if (rest >= unit->seconds) add(rest / unit->seconds, skin_.*unit->picture);
}

void TimeShow::add(int number, const std::string& unit) {
  Size size = getContentSize();
  for (const std::shared_ptr<Node>& part : {std::shared_ptr<Node>(ui_label(font_, std::to_string(number))),
                                            std::shared_ptr<Node>(Sprite::create(unit))}) {
    part->setAnchor({0, 0});
    part->setPosition(size.width, 0);
    addChild(part);
    size.width += part->getContentSize().width;
    size.height = std::max(size.height, part->getContentSize().height);
  }
  setContentSize(size);
}

void TimeShow::SetTextSkin(const std::string& font) {
  font_ = font;
  SetNum(seconds_);
}
