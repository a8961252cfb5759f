/*
 * Builds the window that announces a newly opened group and hands it to showUntilTap() with the
 * callback for its dismissal. The row's way picks either a window with up to three animated icon
 * slots or one with a single picture. Both then get a title, a scale that fits the display, their
 * alignment and a sound.
 */
#include "modules/jiesuo/interface/jiesuopane.h"

#include <algorithm>

#include "config/sounds.h"
#include "config/zorder.h"
#include "modules/gongyong/shared/popupmenu.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"
#include "util/sound.h"

namespace {

constexpr int kIconWindow = 1;  // a group's way
constexpr int kSlots = 5;
constexpr double kHaloTurn = 3.5;  // seconds

// The slots that are used for this number of icons.
std::vector<int> slotsFor(std::size_t icons) {
  if (icons == 1) return {3};
  if (icons == 2) return {2, 4};
  // More than three icons also end here, and those past the third get no slot.
  return {1, 3, 5};
}

void showFrame(Sprite& sprite, const std::vector<std::string>& frames, std::size_t index) {
  // An index past the end leaves the sprite with the frame it had, so the word list may be shorter
  // than the icon list.
  if (index < frames.size()) setDisplayFrame(sprite, frames[index] + ".png");
}

void fillSlot(Node& slot, const data::FunctionOpenRow& group, std::size_t index) {
  using namespace action;
  slot.setVisible(true);
  slot.get<Sprite>("m_commonSprite0")->runAction(forever(rotateBy(kHaloTurn, 360)));
  showFrame(*slot.get<Sprite>("m_commonSprite3"), group.word, index);
  const auto icon = slot.get<Sprite>("m_commonSprite2");
  showFrame(*icon, group.icon, index);
  // Read before the scale is set to 0, because the icon grows to 1.2 times this value and then
  // settles on it. The third icon, index 2, starts 0.2 seconds after the first.
  const float scale = icon->getScaleX();
  icon->setScale(0);
  icon->runAction(
      sequence({wait(0.1 * static_cast<double>(index)), scaleTo(0.16, scale * 1.2F), scaleTo(0.1, scale)}));
}

std::shared_ptr<Pane> newIconWindow(const data::FunctionOpenRow& group) {
  auto window = uiManager->CreatePane("jiesuo", "guide_kaiqi");
  const auto slot = [&window](int number) { return window->get<Node>(zarn::format("tupian0%d", number)); };
  for (int number = 1; number <= kSlots; ++number) slot(number)->setVisible(false);
  std::size_t index = 0;
  for (const int number : slotsFor(group.icon.size())) fillSlot(*slot(number), group, index++);
  return window;
}

std::shared_ptr<Pane> newPictureWindow(const data::FunctionOpenRow& group) {
  auto window = uiManager->CreatePane("jiesuo", "guide_bangzu");
  showFrame(*window->get<Sprite>("m_commonSprite1"), group.icon, 0);
  return window;
}

}  // namespace

Weak<Node> showAnnouncement(const data::FunctionOpenRow& group, const std::function<void()>& dismissed,
                            const std::shared_ptr<PriorityLayer>& wall) {
  resourceProxy->LoadResourceByModule("jiesuo");
  const auto window = group.way == kIconWindow ? newIconWindow(group) : newPictureWindow(group);
  window->get<Label>("mingcheng")->setString(say(group.title.empty() ? "功能开放" : group.title));
  // Shrinks but does not enlarge: on a display 960 wide, a window of 1136 gets 960 / 1152, about
  // 0.83.
  window->setScale(std::min(1.0F, display::width() / (window->getContentSize().width + 16)));
  align(*window);

  sound->playEffect(SOUND_ADVANCE);
  return showUntilTap(window, {.z = ZORDER_GUIDE + 1, .veil = COLOR_OPACTITY_DARK.a, .wall = wall},
                      dismissed);
}
