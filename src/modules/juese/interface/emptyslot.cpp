/*
 * Draws the picture of an equipment slot with nothing in it, with a level badge's background in
 * its upper left corner.
 */
#include "modules/juese/interface/emptyslot.h"

#include "engine/sprite.h"
#include "zarn/format.h"

std::shared_ptr<Node> emptySlot(int type) {
  static constexpr const char* kPictures[] = {"", "02", "03", "05", "04"};
  // The type must be 1 to 5, since it is not checked. The pictures do not follow its order: type 4
  // takes 05 and type 5 takes 04.
  auto slot = Sprite::create(zarn::format("ui_role_equipment_icon%s.png", kPictures[type - 1]));
  const auto corner = Sprite::create("ui_role_equipment_level_bg.png");
  corner->setPosition(10, slot->getContentSize().height - 10);
  slot->addChild(corner);
  return slot;
}
