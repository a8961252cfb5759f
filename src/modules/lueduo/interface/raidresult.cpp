/*
 * Fills the result window in two steps. The constructor knows only the stars, so it picks the won
 * or lost look, hides the amounts and lets the stars fall. RefreshData() brings the amounts back
 * once the loot has come.
 */
#include "modules/lueduo/interface/raidresult.h"

#include "modules/gongyong/shared/burst.h"
#include "proxy/numberactionproxy.h"
#include "ui/textbutton.h"
#include "util/pictures.h"

namespace {

using namespace action;

// In the order in which they are won; `from` is the start of the flight, seen from its end.
struct Star {
  const char* name;
  Point from;
};
constexpr Star kStars[] = {
    {"m_commonSprite6", {-100, -160}}, {"m_commonSprite4", {0, -160}}, {"m_commonSprite5", {100, -160}}};

}  // namespace

RaidResult::RaidResult(int stars, const std::function<void()>& onOk)
    : BaseWindow("lueduo", "plunder_promptresult") {
  get<TextButton>("textbutton1")->AddListener(onOk);
  setDisplayFrame(*get<Sprite>("subpane2.m_commonSprite0"), "ui_main_up_resources_icon02.png");
  setDisplayFrame(*get<Sprite>("subpane3.m_commonSprite0"), "ui_main_up_resources_icon01.png");
  get<Node>("m_commonSprite7")->runAction(forever(rotateBy(24, 360)));
  get<Node>("m_commonSprite0")->setVisible(stars > 0);
  get<Node>("m_commonSprite7")->setVisible(stars > 0);
  get<Node>("m_commonSprite1")->setVisible(stars <= 0);
  for (const char* amount :
       {"subpane1.labelatlas1", "subpane2.labelatlas1", "subpane3.labelatlas1", "labelatlas1"})
    get<Label>(amount)->setVisible(false);
  dropStars(stars);
}

void RaidResult::RefreshData(const pb::plunder::onOver& loot) {
  for (int row = 0; const std::int64_t amount : {loot.silver(), loot.jewel(), loot.element()}) {
    // The rows count from 1, so silver goes to subpane1, jewel to subpane2 and element to
    // subpane3.
    const auto label = get<Label>(zarn::format("subpane%d.labelatlas1", ++row));
    label->setVisible(true);
    label->setString("0");
    // An amount of zero gets no rolling number and stays at the "0" set above.
    if (amount > 0) numberActionProxy->RollByTime({.font = label, .stop = static_cast<double>(amount)});
  }
  // One of the two score labels is shown: labelatlas1 for a gain, labelatlas2 for zero or a loss,
  // whose minus sign comes from the number itself.
  for (const auto& [name, shown] :
       {std::pair{"labelatlas1", loot.score() > 0}, {"labelatlas2", loot.score() <= 0}}) {
    get<Label>(name)->setVisible(shown);
    get<Label>(name)->setString(std::to_string(loot.score()));
  }
}

void RaidResult::dropStars(int count) {
  for (int index = 0; const Star& star : kStars) {
    const auto node = get<Node>(star.name);
    node->setVisible(false);
    // The index grows only for stars that were won, so with a count of 2 they start after 0 and 1
    // times kStarFall, and the third stays hidden.
    if (index >= count) continue;
    const auto fall = [from = node->getPosition() + star.from](Node& self) { dropStar(self, from, 1.5F); };
    node->runAction(sequence({wait(kStarFall * index++), once(fall)}));
  }
}
