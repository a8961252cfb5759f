/*
 * Opens the power guide for a chapter and turns three of its buttons into links. Each link hides
 * the guide and sends the show event of another window along with a callback that makes the guide
 * visible again.
 */
#include "modules/meirirenwu/interface/growthguide.h"

#include "config/zorder.h"
#include "modules/fuben/fuben_m.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/jineng/events.h"
#include "modules/zhandou/shared/powerguide.h"
#include "modules/zhuangbei/events.h"
#include "zarn/facade.h"

namespace {

using Back = std::function<void()>;

void openSmithy(EquipTab tab, const Back& back) {
  notify(Event::EVENT_EQUIP_SHOW, {.type = tab, .unshow = true, .append = back});
}

// Each row names a button of the guide, the function number that must be switched on for it, and
// what it opens. A further link needs only a row here.
constexpr struct Link {
  const std::shared_ptr<TextButton> PowerGuide::*button;
  int function;
  void (*open)(const Back& back);
} kLinks[] = {
    {&PowerGuide::strongBtn, 108, [](const Back& back) { openSmithy(EQUIP_STRENGTHEN, back); }},
    {&PowerGuide::stoneBtn, 109, [](const Back& back) { openSmithy(EQUIP_GEM, back); }},
    {&PowerGuide::skillBtn, 110,
     [](const Back& back) { notify(Event::EVENT_SKILL_SHOW, {.pane = "enter", .unshow = true, .append = back}); }},
};

}  // namespace

void showGrowthGuide() {
  // Chapter 7 gives key 1007. Without a chapter the first is taken, 1001. A key that the guide
  // doesn't know opens nothing.
  const int key = 1000 + CopyModel::GetChapterByCopyId(copyModel->GetCopyLastId()).value_or(1);
  if (!PowerGuide::knows(key)) return;
  const auto guide = openWindow<PowerGuide>(ZORDER_MAIN_SHOP, key);
  guide->youCanText->setVisible(true);
  // The guide may be gone by the time the other window closes, so the handle is tested first.
  const Back back = [guide] {
    if (guide) guide->setVisible(true);
  };
  for (const Link& link : kLinks) {
    const auto button = (*guide.lock()).*link.button;
    button->setVisible(true);
    button->setEnabled(funcModel->GetFuncSwitch(link.function));
    button->AddListener([guide, back, open = link.open] {
      guide->setVisible(false);
      open(back);
    });
  }
}
