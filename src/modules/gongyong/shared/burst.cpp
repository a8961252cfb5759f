/*
 * Provides the effects that views of a win share. newDarkLayer makes the ground on which playBurst
 * puts its animation, and dropStar ends with shakeScene. The movements run as actions of nodes, so
 * each function returns at once while its effect goes on.
 */
#include "modules/gongyong/shared/burst.h"

#include "config/sounds.h"
#include "engine/touch.h"
#include "proxy/animationproxy.h"
#include "proxy/sceneproxy.h"
#include "proxy/uimanager.h"
#include "util/sound.h"

static constexpr double kLongestBurst = 3;  // seconds
static constexpr float kShake = 5;          // points

std::shared_ptr<Node> newDarkLayer(int opacity, std::function<void()> onTap) {
  const Size screen = display::size();
  const auto layer = Layer::create(screen);
  // It reaches beyond the screen, so that a shake shows no bright edge.
  const auto dark = ColorLayer::create({0, 0, 0}, {screen.width + 4 * kShake, screen.height + 4 * kShake});
  dark->setOpacity(opacity);
  dark->setPosition(-2 * kShake, -2 * kShake);
  layer->addChild(dark, -1);
  // The wall is added even without onTap, so that touches do not reach what lies below.
  const auto wall = PriorityLayer::create();
  if (onTap) wall->onEnded = [onTap = std::move(onTap)](const Touch&) { onTap(); };
  layer->addChild(wall, -1);
  return layer;
}

void playBurst(Node& layer, const std::string& animation, std::function<void()> onEnd) {
  const auto burst = uiManager->newStudioAnimation("ui_effect_1039", display::center());
  burst->setScale(2);
  layer.addChild(burst, 50);
  // Both the animation's callback and the timer run this. Whichever comes second finds the effect
  // gone, which keeps onEnd to one call.
  const auto end = [effect = Weak<Node>(burst), onEnd = std::move(onEnd)] {
    if (!effect) return;
    effect->removeFromParent();
    onEnd();
  };
  powerArmature->play(burst, animation);
  powerArmature->setCallBackFunc(burst, end);
  layer.runAction(action::sequence({action::wait(kLongestBurst), action::call(end)}));
}

void shakeScene() {
  constexpr double step = 0.02;
  const Action round =
      action::sequence({action::moveTo(step, {kShake, 0}), action::moveTo(step, {-kShake, 0}),
                        action::moveTo(step, {0, kShake}), action::moveTo(step, {0, -kShake})});
  // Nine moves of 0.02 s take 0.18 s. They go to absolute positions, so the scene ends at its
  // origin even if shakes overlap.
  sceneProxy->GetCurrentScene()->runAction(action::sequence({round, round, action::moveTo(step, {0, 0})}));
}

void dropStar(Node& star, Point from, float fromScale) {
  using namespace action;
  // The star's place and scale in the layout are its target, so they are read before it is moved
  // to the start.
  const Point place = star.getPosition();
  const float scale = star.getScaleX();
  const auto shine = [place, scale](Node& landed) {
    AnimationProxy::PlayOnce(*landed.getParent(), "plunder_star_down", place, 1)->setScale(1.35F * scale);
    shakeScene();
  };
  sound->playEffect(SOUND_STAR);
  star.setVisible(true);
  star.setPosition(from);
  star.setScale(fromScale);
  star.runAction(sequence({together({moveTo(kStarFall, place), scaleTo(kStarFall, scale)}), once(shine)}));
}
