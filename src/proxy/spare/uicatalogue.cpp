/*
 * Swaps a plain label for a text of joined pieces in the same place, and gives certain heroes
 * another figure.
 */
#include "proxy/spare/uicatalogue.h"

std::shared_ptr<JointText> UICatalogue::ChangeToColorFont(Label& label) {
  const TextStyle style = label.getStyle();
  // The anchor follows the alignment, so that the text holds on to the same edge: right-aligned in
  // a box at x 100 with width 80, it is anchored at 180.
  const Point anchor{style.align == ::Align::left    ? 0
                     : style.align == ::Align::right ? 1
                                                     : 0.5F,
                     style.valign == VAlign::bottom ? 0
                     : style.valign == VAlign::top  ? 1
                                                    : 0.5F};
  const Rect box = label.getBoundingBox();
  auto line = CreateJointText({.font = style.font, .size = style.size}, {{.text = label.getString()}});
  line->setAnchor(anchor);
  line->setPosition(box.x + box.width * anchor.x, box.y + box.height * anchor.y);
  line->setName(label.getName());
  // A label without a parent is still converted, but the caller has to add the result somewhere.
  if (const auto parent = label.getParent()) parent->addChild(line, label.getZ());
  label.removeFromParent();
  return line;
}

void UICatalogue::ChangeRoleDisplay(Figure& character, int hero, int level) {
  // Heroes 1001 to 1004 become 3001 to 3004 from level 1 on; others keep their look.
  if (level >= 1 && hero >= 1001 && hero <= 1004) changeCharacterDisplay(character, hero + 2000);
}
