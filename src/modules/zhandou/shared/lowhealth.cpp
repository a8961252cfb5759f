/*
 * Lays one picture over the whole screen and lets it pulse without end; a check repeated by the
 * battle only switches it on and off.
 */
#include "modules/zhandou/shared/lowhealth.h"

#include "battle/battlefield.h"
#include "battle/character.h"
#include "engine/sprite.h"
#include "enginewrap/display.h"

std::shared_ptr<Node> newLowHealthWarning(Battlefield& field) {
  using namespace action;
  constexpr double kLowHealth = 0.1;
  const auto vignette = Sprite::create("effect_xt.png");
  const Size own = vignette->getContentSize();
  vignette->setName("lowhealth");
  vignette->setPosition(display::center());
  vignette->setScale(display::width() / own.width, display::height() / own.height);
  vignette->setVisible(false);
  vignette->runAction(forever(sequence({fadeTo(0.6, 127), fadeTo(0.6, 255)})));
  field.every(0, [&field, vignette] {
    const double health = field.GetHero()->GetHpScale();
    // A dead hero at 0 gets no warning, nor does one at exactly 0.1; one at 0.05 does.
    vignette->setVisible(health > 0 && health < kLowHealth);
    return false;
  });
  return vignette;
}
