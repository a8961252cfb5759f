/*
 * Fills the dialogue layout with one line, choosing the line break itself before the label gets
 * the text.
 */
#include "modules/yindao/shared/tutordialogue.h"

#include "engine/nineslice.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"

namespace {

float widthOf(const std::string& text, TextStyle style) {
  // Without the box the text is not wrapped, so this is the width of its longest row.
  style.box = {};
  return Label::create(text, style)->getContentSize().width;
}

// A line that needs two rows breaks after a clause, where the longer row is shortest.
std::string brokenAfterClause(const std::string& line, const TextStyle& style) {
  std::string best = line;
  // Starts at the box width, so a break counts only if both rows fit; of equal ones the last tried
  // wins. In a box of 300, a break into rows of 250 and 150 loses to one into 180 and 220. If none
  // fits, the line is returned unbroken.
  float shortest = style.box.width;
  if (widthOf(line, style) <= shortest) return best;
  for (const std::string mark : {"，", "。", "！", "？", "；", "：", "——", "……"}) {
    for (auto at = line.find(mark); at != std::string::npos; at = line.find(mark, at + 1)) {
      std::string broken = line;
      broken.insert(at + mark.size(), "\n");
      const float width = widthOf(broken, style);
      if (width > shortest) continue;
      shortest = width;
      best = std::move(broken);
    }
  }
  return best;
}

}  // namespace

TutorDialogue::TutorDialogue(const std::string& line) : BaseCustomPane("yindao", "guide_npcduihua") {
  align(*this);
  SmartLayer::setRelativeScaleX(*get<NineSlice>("m_commonSprite0"));
  const auto words = get<Label>("duihua");
  words->setString(brokenAfterClause(line, words->getStyle()));
}

void TutorDialogue::setPortrait(const std::string& frame) {
  setDisplayFrame(*get<Sprite>("m_commonSprite1"), frame);
}
