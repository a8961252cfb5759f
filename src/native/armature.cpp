/*
 * Creates effects as figures and ties the end of an animation to a callback or to removal. The
 * manager keeps no list of them: callers hold weak references, and the methods that take one
 * ignore an effect that is gone.
 */
#include "native/armature.h"

#include <utility>

namespace {

SkeletonPtr skeletonOf(const std::string& name) {
  auto found = skeletons->find(name);
  return found ? found : std::make_shared<Skeleton>();
}

}  // namespace

EffectFigure::EffectFigure(const std::string& name) : Figure(name, skeletonOf(name)) {}

void EffectFigure::onAnimationEnd() {
  const int present = animationNumber();
  // Taken out before the call, so it runs once and may itself set a successor.
  if (const auto call = std::exchange(whenOver_, nullptr)) call();
  // The callback may have started another animation. Its number differs, and the end of the old
  // one must then neither remove the figure nor go further.
  if (animationNumber() != present) return;
  if (passes_ && !loops()) return removeFromParent();
  Figure::onAnimationEnd();
}

PowerArmature::Effect PowerArmature::createEffect(const std::string& name) {
  return std::make_shared<EffectFigure>(name);
}

void PowerArmature::play(const Weak<EffectFigure>& effect, const std::string& animation) {
  if (effect) effect->playAnimationWithStr(animation);
}

void PowerArmature::setCallBackFunc(const Weak<EffectFigure>& effect, std::function<void()> whenOver) {
  if (!effect) return;
  effect->whenOver_ = std::move(whenOver);
  effect->tellEndAgain();  // the first end may have passed already
}

PowerArmature::Effect PowerArmature::showEffect(Point place, const std::string& name) {
  auto effect = createEffect(name);
  effect->passes_ = true;
  effect->setPosition(place);
  // Without a layer the effect is only returned and lives as long as the caller holds it.
  if (layer_) layer_->addChild(effect, z_);
  return effect;
}

void PowerArmature::removeEffect(const Weak<EffectFigure>& effect) {
  if (effect) effect->removeFromParent();
}
