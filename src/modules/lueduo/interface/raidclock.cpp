/*
 * Places a raid's clock at the upper edge of the screen, switches it between a normal and a red
 * counter, and uncovers the stars as they are won. Nothing here counts by itself: whoever owns the
 * clock passes each new number of seconds to SetTime(). The exit button is built here too, and its
 * owner adds it to a screen.
 */
#include "modules/lueduo/interface/raidclock.h"

#include <algorithm>

#include "config/sounds.h"
#include "enginewrap/display.h"
#include "ui/timeshow.h"
#include "util/sound.h"

namespace {

using namespace action;

constexpr int kRedSeconds = 20;
constexpr float kMargin = 2, kLeftmost = 304;  // on a narrow screen, beside the mercenaries' heads
constexpr const char* kStars[] = {"xingxing01", "xingxing02", "xingxing03"};

}  // namespace

RaidClock::RaidClock() : BaseCustomPane("lueduo", "plunder_shijian") {
  setName("clock");
  const Size size = getContentSize();
  setPosition(std::max((display::width() - size.width) / 2, kLeftmost),
              display::height() - kMargin - size.height);
}

void RaidClock::SetTime(int seconds) {
  const bool isRed = seconds <= kRedSeconds;
  const auto red = get<TimeShow>("timer1"), normal = get<TimeShow>("timer2");
  red->setVisible(isRed);
  normal->setVisible(!isRed);
  (isRed ? red : normal)->SetNum(seconds);
  if (!isRed) return;
  // The pulse lasts 1.5 seconds, longer than a second's tick, so the one from the call before is
  // stopped before a new one starts.
  red->stopAllActions();
  red->runAction(sequence({scaleTo(0.5, 1.5F), scaleTo(1, 1)}));
}

void RaidClock::showStars(int count) {
  for (const char* name : kStars) {
    const auto star = get<Node>(name);
    // The count also falls for stars that are already visible. With a count of 2 and the first
    // star showing, only the second one drops in.
    if (count-- <= 0 || star->isVisible()) continue;
    const float scale = star->getScaleX();
    sound->playEffect(SOUND_STAR);
    star->setVisible(true);
    star->setScale(3 * scale);
    star->runAction(scaleTo(0.3, scale));
  }
}

std::shared_ptr<Button> newRaidExit(std::function<void()> onTap) {
  const auto exit = Button::create({.width = 47, .height = 47, .skin = "plunderExitBtn"});
  exit->setName("exitBtn");
  exit->setStandalone();
  exit->setPosition(display::width() - 30, display::height() - 30);
  exit->AddListener(std::move(onTap));
  return exit;
}
