/*
 * Plays the countdown that precedes a sweep and shows the cooldown that delays the next one. The
 * countdown is a dark layer with one sprite, whose action sequence swaps the digits, removes the
 * layer and then calls the given function. The cooldown window reads the remaining time from
 * copyModel once a second and derives the skip price from it, so time and price stay in step.
 */
#include "modules/fuben/interface/sweepwaits.h"

#include "config/sounds.h"
#include "data/quicken.h"
#include "enginewrap/nodetimers.h"
#include "modules/fuben/fuben_m.h"
#include "modules/gongyong/shared/burst.h"
#include "native/armature.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"
#include "util/sound.h"

static constexpr int kCountdown = 3;  // seconds

static int skipPrice() { return data::time_to_gold(copyModel->GetHangupCdTime()); }

std::shared_ptr<Node> newSweepCountdown(std::function<void()> end) {
  using namespace action;
  auto layer = newDarkLayer(COLOR_OPACTITY_DARK.a, {});
  layer->setName("countdown");
  layer->addChild(uiManager->newStudioAnimation("guajidonghua", display::center() + Point{0, 100}));

  const auto number = Sprite::create();
  number->setPosition(display::center() - Point{0, 80});
  layer->addChild(number);
  std::vector<Action> steps;
  for (int left = kCountdown; left > 0; --left) {
    steps.push_back(call([number = number.get(), left] {
      setDisplayFrame(*number, zarn::format("ui_battle_num%d.png", left));
      number->setScale(1.4F);
      sound->playEffect(SOUND_COMMON_CLICK);
    }));
    // The wait outlasts the shrinking, so a digit stands for a full second and the whole count
    // takes three.
    steps.push_back(together({scaleTo(0.2, 0.9F), wait(1)}));
  }
  steps.push_back(call([layer = layer.get(), end = std::move(end)] {
    layer->removeFromParent();
    end();
  }));
  number->runAction(sequence(std::move(steps)));
  return layer;
}

SweepCoolingWindow::SweepCoolingWindow(std::function<void(int)> skip)
    : BaseWindow("fuben", "checkpoint_guajilengque") {
  get<Button>("textbutton1")->AddListener([this, skip = std::move(skip)] {
    CloseFrame();
    // Worked out anew at the tap, since the price on the button may be up to a second old.
    skip(skipPrice());
  });
  refreshView();
  schedule(
      *this, [this] { refreshView(); }, 1);
}

void SweepCoolingWindow::refreshView() {
  get<TimeShow>("timer1")->SetNum(copyModel->GetHangupCdTime());
  get<TextButton>("textbutton1")->SetRes(skipPrice(), SPEND_GOLD);
}
