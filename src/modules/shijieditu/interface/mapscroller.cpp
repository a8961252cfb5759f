/*
 * Turns the movement of one finger into movement of a row of pages. The map's x is 0 on page 1 and
 * falls by one screen width per page, which `page` and `offsetOf` convert in both directions. A
 * press is reported first, moves drag the map, and the lift becomes a tap or a slide to a whole
 * page.
 */
#include "modules/shijieditu/interface/mapscroller.h"

#include <algorithm>
#include <cmath>

#include "enginewrap/display.h"

static constexpr float kSwipe = 25;         // points; less is a tap
static constexpr float kTurnShare = 0.25F;  // of a page; a shorter swipe springs back
static constexpr double kSecondsPerPage = 0.4;

MapScroller::MapScroller(int lastPage) : TouchNode(0, {.behind = true}), lastPage_(lastPage) {
  setContentSize(display::size());
  addChild(map);
}

int MapScroller::page() const { return static_cast<int>(std::lround(-offset() / display::width())) + 1; }

float MapScroller::offsetOf(int page) const {
  return static_cast<float>(1 - std::clamp(page, 1, lastPage_)) * display::width();
}

void MapScroller::jumpTo(int page) {
  // A slide that still ran would go on moving the map; as its `arrive` is dropped too, the flag is
  // cleared here.
  map->stopAllActions();
  sliding_ = false;
  map->setPosition(offsetOf(page), 0);
  onMove();
}

bool MapScroller::touchBegan(const Touch& touch) {
  // Settled once per touch, so a finger that came down during a slide stays ignored even if the
  // slide ends before it lifts.
  ignoresFinger_ = sliding_;
  pressedPage_ = page();
  fingerX_ = touch.place.x;
  if (!ignoresFinger_) onPress(map->fromScreen(touch.place));
  return true;
}

void MapScroller::touchMoved(const Touch& touch) {
  if (ignoresFinger_) return;
  const float before = offset();
  map->setPosition(std::clamp(before + touch.place.x - fingerX_, offsetOf(lastPage_), 0.0F), 0);
  fingerX_ += offset() - before;  // a finger that goes on beyond the map's end has to come back first
  onMove();
}

void MapScroller::touchEnded(const Touch& touch) {
  if (ignoresFinger_) return;
  onRelease();
  const float way = touch.place.x - touch.start.x;
  if (std::abs(way) < kSwipe) return onTap(map->fromScreen(touch.place));
  const bool atEnd = way > 0 ? offset() >= 0 : offset() <= offsetOf(lastPage_);
  if (atEnd && page() == pressedPage_) return;

  const float pages = -offset() / display::width();
  // From page 2, `pages` is 1. Dragged on to 1.3, ceil(1.05) gives page 3; to 1.2, ceil(0.95)
  // gives page 2 again.
  slideTo(static_cast<int>(way < 0 ? std::ceil(pages - kTurnShare) : std::floor(pages + kTurnShare)) + 1);
}

void MapScroller::touchCancelled(const Touch&) {
  if (ignoresFinger_) return;
  onRelease();
  jumpTo(page());
  if (page() != pressedPage_) onSlideEnd();
}

void MapScroller::slideTo(int page) {
  sliding_ = true;
  const float end = offsetOf(page);
  const double seconds = std::abs(end - offset()) / display::width() * kSecondsPerPage;
  const auto arrive = [this] {
    sliding_ = false;
    onMove();
    onSlideEnd();
  };
  map->runAction(
      action::sequence({action::moveTo(seconds, {end, 0}, action::Ease::out), action::call(arrive)}));
}
