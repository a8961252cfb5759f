/*
 * Sets up a panel from one of two layouts and slides it between two places: x = 12, and as far
 * left as leaves 50 points of it on the screen. forHero hides the rows beyond the skill count and
 * shortens the panel to match. isOut_ tells where the panel is heading, so a tap in the middle of
 * a slide turns it round.
 */
#include "modules/yindao/shared/skillhints.h"

#include <algorithm>

#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"

namespace {

constexpr int kRows = 4;
constexpr float kRowHeight = 36;
constexpr float kLeft = 12, kRise = 35;  // above the middle of the screen
constexpr float kHandle = 50;            // stays on the screen
constexpr double kSlideSeconds = 0.2;

}  // namespace

std::shared_ptr<SkillHints> SkillHints::forHero(int skills) {
  resourceProxy->LoadResourceByModule("yindao");
  const auto hints = std::make_shared<SkillHints>("guide_jnjieshuo");
  for (int row = 1; row <= kRows; ++row)
    hints->get<Sprite>("jineng0" + std::to_string(row))->setVisible(row <= skills);
  // With 0 skills all rows are hidden, yet the panel keeps the height of one.
  hints->endBelow(std::clamp(skills, 1, kRows));
  return hints;
}

std::shared_ptr<SkillHints> SkillHints::forGiant() {
  resourceProxy->LoadResourceByModule("yindao");
  return std::make_shared<SkillHints>("guide_jnjieshuo_2");
}

SkillHints::SkillHints(const std::string& layout) : BaseCustomPane("yindao", layout) {
  setAnchorCounts(true);
  setAnchor({0, 0.5F});
  setPosition(kLeft, display::height() / 2 + kRise);
  get<Button>("anniu01")->AddListener([this] { toggle(); });
}

void SkillHints::endBelow(int row) {
  // For 2 rows, unused is 36 * 2 = 72: both parts lose 72 of height and move up by 36, which keeps
  // the top edge of a part that is placed by its middle.
  const float unused = kRowHeight * static_cast<float>(kRows - row);
  for (const char* name : {"m_image1", "anniu01"}) {
    const auto part = get<Node>(name);
    const Size whole = part->getContentSize();
    part->setContentSize({whole.width, whole.height - unused});
    part->setPosition(part->getPosition() + Point{0, unused / 2});
  }
  const auto arrow = get<Node>("jiantou01");
  arrow->setPosition(arrow->getPosition() + Point{0, unused / 2});
}

// Unlike toggle, this does not call onToggle.
void SkillHints::setOut() {
  isOut_ = true;
  setPosition(-travel(), getPosition().y);
  pointArrow(false);
}

// The arrow points the way that the panel moves, and at rest the way that it will move next.
void SkillHints::toggle() {
  using namespace action;
  isOut_ = !isOut_;
  const Point goal{isOut_ ? -travel() : kLeft, getPosition().y};
  pointArrow(isOut_);
  // Also drops the turn of the arrow that waits at the end of an unfinished slide. The new
  // duration follows the distance left: with a travel of 200, a way of 50 takes 0.05 seconds.
  stopAllActions();
  runAction(sequence({moveTo(kSlideSeconds * (goal - getPosition()).length() / travel(), goal),
                      call([this] { pointArrow(!isOut_); })}));
  if (onToggle) onToggle(isOut_);
}

void SkillHints::pointArrow(bool left) {
  setDisplayFrame(*get<Sprite>("jiantou01"),
                  left ? "ui_novice_jiantou_zuo.png" : "ui_novice_jiantou_you.png");
}

float SkillHints::travel() const { return getContentSize().width - kHandle; }
