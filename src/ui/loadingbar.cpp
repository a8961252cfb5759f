/*
 * Builds bars out of the pictures a skin names and fills them by fractions. The constructor lays
 * the pictures over an optional ground and counts those that could be added. The setters turn the
 * callers' indices, which start at 1, into those of the base class, which start at 0.
 */
#include "ui/loadingbar.h"

#include "engine/nineslice.h"
#include "zarn/log.h"

LoadingBar::LoadingBar(const LoadingBarOptions& options) {
  setAnchor({0.5, 0.5});
  setContentSize({options.width, options.height});
  // The usual look has a ground too, but screens bring their own.
  if (const data::Skin* wanted = options.skin.get(); wanted && !wanted->bar_bg.empty()) {
    ground_ = NineSlice::create(wanted->bar_bg, getContentSize());
    ground_->setAnchor({0, 0});
    addChild(ground_);
  }
  int place = 0;
  for (const auto& frame : options.skin.over("loadingBar").bar_loading) {
    // Counts names, while count_ counts added pictures: if the second of three fails, the log says
    // 2 and count_ ends at 2.
    ++place;
    if (addPicture(frame, options.place)) {
      ++count_;
    } else {
      vellog("create loading bar error with (%d)%s", place, frame);
    }
  }
}

void LoadingBar::SetPercentage(double fraction) { setFraction(static_cast<float>(fraction)); }

void LoadingBar::SetPercentage(double fraction, int index) {
  // An index of 0 or less is ignored.
  if (index > 0) setFraction(static_cast<float>(fraction), index - 1);
}

void LoadingBar::SetSize(float width, float height) {
  setContentSize({width, height});
  SetSizeByBackground(width, height);
  SetBarSize(width, height);
}

void LoadingBar::SetSizeByBackground(float width, float height) {
  if (ground_) ground_->setContentSize({width, height});
}

void LoadingBar::SetPositionByProgress(float x, float y) {
  for (int index = 1; index <= count_; ++index) SetPositionByProgress(x, y, index);
}

void LoadingBar::SetPositionByProgress(float x, float y, int index) {
  if (index > 0) setFullPosition({x, y}, index - 1);
}

std::shared_ptr<FillingBar> FillingBar::create(const WidgetSkin& skin, Point anchor) {
  auto frame = spriteFrames->check(skin.over("fillingBar").bar);
  if (!frame) return nullptr;
  auto bar = std::make_shared<FillingBar>();
  bar->setFrame(std::move(frame));
  // Sets the start of the filling along with the anchor; {0, 0.5} makes it grow from the middle of
  // the left edge.
  bar->SetAnchorPoint(anchor.x, anchor.y);
  return bar;
}

void FillingBar::SetAnchorPoint(float x, float y) {
  setAnchor({x, y});
  setStart({x, y});
}

void FillingBar::SetSize(float width, float height) {
  // The scale is relative to the picture's own size: 100 wide and set to 250 gives 2.5.
  const Size own = getFrame()->size;
  setScale(width / own.width, height / own.height);
}
