/*
 * Builds the count-in as one action on a bare sprite, where each digit is a `popIn` step that
 * swaps the picture.
 */
#include "modules/zhandou/shared/countin.h"

#include "config/sounds.h"
#include "enginewrap/display.h"
#include "util/pictures.h"
#include "util/sound.h"

using namespace action;

std::shared_ptr<Sprite> newCountIn(Action last) {
  const auto digit = Sprite::create();
  digit->setName("countdown");
  digit->setPosition(display::center());
  // The extra wait holds the 3 for two seconds, so `last` runs after 1 + 1 + 1 + 1 = 4.
  digit->runAction(sequence({popIn("ui_battle_num3.png"), wait(1), popIn("ui_battle_num2.png"),
                             popIn("ui_battle_num1.png"), std::move(last), removeSelf()}));
  return digit;
}

// Must run on a Sprite, because of the cast.
Action popIn(const std::string& frame) {
  const auto show = [frame](Node& node) {
    setDisplayFrame(static_cast<Sprite&>(node), frame);
    node.setScale(1.6F);
    sound->playEffect(SOUND_COMMON_CLICK);
  };
  return sequence({once(show), scaleTo(0.2, 1), wait(0.8)});
}
