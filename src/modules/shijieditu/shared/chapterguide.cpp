/*
 * Opens the power guide for key 1000 + chapter, or nothing when that key is unknown, and wires its
 * buttons to other windows. A tapped button hides the guide instead of closing it, and the event
 * it sends carries a callback that can show it again.
 */
#include "modules/shijieditu/shared/chapterguide.h"

#include "config/functions.h"
#include "config/zorder.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/jineng/events.h"
#include "modules/lingdi/events.h"
#include "modules/lingdi/shared/buildings.h"
#include "modules/zhandou/shared/powerguide.h"
#include "modules/zhuangbei/events.h"

void showChapterGuide(int chapter) {
  const int key = 1000 + chapter;
  if (!PowerGuide::knows(key)) return;
  const Weak<PowerGuide> guide = openWindow<PowerGuide>(ZORDER_MAIN_SHOP, key);
  // The guide is held weakly, so a callback that comes after it has gone does nothing.
  const auto reshow = [guide] {
    if (guide) guide->setVisible(true);
  };
  constexpr int kCamp = namesOf(Manor::Skill).function, kInstitute = namesOf(Manor::SoulAlter).function;
  const auto link = [&](TextButton& button, int function, const auto& show, const auto& body) {
    button.setVisible(function != kInstitute);
    button.setEnabled(funcModel->GetFuncSwitch(function));
    // Copies what it needs, because the listener outlives this call and its locals.
    button.AddListener([guide, show, body] {
      guide->setVisible(false);
      notify(show, body);
    });
  };
  link(*guide->strongBtn, kStrengthenFunction, Event::EVENT_EQUIP_SHOW,
       EquipShow{EQUIP_STRENGTHEN, true, reshow});
  link(*guide->stoneBtn, kGemFunction, Event::EVENT_EQUIP_SHOW, EquipShow{EQUIP_GEM, true, reshow});
  link(*guide->skillBtn, kCamp, Event::EVENT_SKILL_SHOW, SkillShow{"enter", true, reshow});
  link(*guide->levelBtn, kInstitute, Event::EVENT_ROLE_TO_ADV, RoleToAdv{true, reshow});
  guide->makeRoomForLinks();
}
