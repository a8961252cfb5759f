/*
 * Moves the painted tower behind the arena and tells where the opponents' cards stand on it. A
 * rank gives a band, which sets the resting place of the map. A scroll goes from playAniToFirst()
 * through repeated slideOnce() calls to setTheEndScreen(), or straight to the last from the two
 * upper bands, and ends with the caller's callback. up_ tells which end is shown, and onEnd_
 * doubles as the mark of a running scroll.
 */
#include "modules/jingjichang/interface/jingjichangpane.h"

#include <utility>

#include "modules/jingjichang/jingjichang_m.h"
#include "ui/align.h"

namespace {

using namespace action;

constexpr int kLastMiddleRank = 6;
constexpr struct {
  int end_rank, begin_rank;
  double speed, time;
} COLISEUM_PARAM_MOVING[] = {{7, 10, 0.5, 0.1}, {11, 1000, 0.4, 2}, {1001, 10000, 0.3, 5}};

// By band: the place of the map, and the anchor of the first card.
constexpr struct {
  float y;
  int anchor;
} kBands[] = {{485, 10}, {-440, 4}, {-935, 1}};

constexpr float kSkyAtTop = -840, kSkyMargin = 200;
constexpr float kSlide = 480;
constexpr float kDistanceSpeed = 0.4F;  // of the map's
constexpr double kLeadIn = 0.5, kSettling = 1;

}  // namespace

LadderPlace LadderPlace::of(int rank) {
  if (isOnPodium(rank)) return {.band = top};
  if (rank > kPodiumRanks && rank <= kLastMiddleRank) return {.band = middle};
  // Rank 500 falls into the second row: 2 seconds of rushing at 0.4 per screen. A rank above 10000
  // matches none and keeps the defaults.
  for (const auto& row : COLISEUM_PARAM_MOVING) {
    if (rank >= row.end_rank && rank <= row.begin_rank) return {.duration = row.time, .period = row.speed};
  }
  return {};
}

LadderMap::LadderMap()
    : BaseCustomPane("jingjichang", "jingjichangjiemian_1"),
      sky_(get<Node>("middle_mid_scene")),
      distance_(get<Node>("back_scene")),
      map_(get<Node>("map")),
      clouds_(get<Node>("middle_front_scene")),
      wall_(get<Node>("middle_scene")) {
  align(*this);
  get<Node>("shaft")->setClipping(true);  // the sliding wall must not stick out of the roof
  get<Node>("rays")->runAction(forever(rotateBy(60, 360)));
}

void LadderMap::initFromRank(int rank) {
  // Stops no running action, so it must not be called during a scroll.
  own_ = LadderPlace::of(rank);
  up_ = own_.band == LadderPlace::top;
  map_->setPosition(0, kBands[own_.band].y);
  sky_->setPosition(0, up_ ? kSkyAtTop : 0);
}

void LadderMap::playAniToFirst(bool up, std::function<void()> onEnd) {
  if (isScrolling()) return;
  up_ = up;
  // Must not be empty: an empty function would look like no scroll, and calling it at the end
  // would throw.
  onEnd_ = std::move(onEnd);
  if (own_.band != LadderPlace::bottom) return setTheEndScreen();

  rushing_ = true;
  map_->runAction(moveTo(kLeadIn, {0, 0}));  // where nothing but the wall is seen
  runAction(sequence({wait(own_.duration + (up ? 0 : kLeadIn)), call([this] { rushing_ = false; })}));
  sky_->runAction(moveTo(own_.duration + 1, {0, up ? -kSkyMargin : kSkyAtTop + kSkyMargin}));
  slideOnce();
}

void LadderMap::slideOnce() {
  for (const auto& band : {clouds_, wall_}) {
    band->stopAllActions();
    band->setPosition(0, 0);
  }
  // The end of the rush is only heeded between two slides, so the wall stops on a whole screen. On
  // the way up from rank 8 the rush lasts 0.1 seconds but a slide 0.5, so one slide runs out
  // before the settling.
  if (!rushing_) return setTheEndScreen();
  const Action slide = moveBy(own_.period, {0, up_ ? -kSlide : kSlide});
  clouds_->runAction(slide);
  wall_->runAction(sequence({slide, call([this] { slideOnce(); })}));
}

void LadderMap::setTheEndScreen() {
  sky_->stopAllActions();
  map_->stopAllActions();
  sky_->runAction(moveTo(kSettling, {0, up_ ? kSkyAtTop : 0}));
  // onEnd_ is emptied before it is called, so the callback sees no running scroll and may start
  // the next one.
  map_->runAction(sequence({moveTo(kSettling, {0, kBands[up_ ? LadderPlace::top : own_.band].y}, Ease::out),
                            call([this] { std::exchange(onEnd_, nullptr)(); })}));
}

Point LadderMap::standOf(int card) const {
  const int anchor = kBands[up_ ? LadderPlace::top : own_.band].anchor + card;
  return get<Node>("anchor" + std::to_string(anchor))->toScreen({});
}

// The far picture moves less than the tower: with the map at -935 it lies at -374.
void LadderMap::settle() { distance_->setPosition(0, map_->getPosition().y * kDistanceSpeed); }
