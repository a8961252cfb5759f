/*
 * Shows two heroes side by side, with their total power, four kinds of power and the player's lead
 * or lag beside each kind. The constructor wires four buttons that only report an event, so
 * whoever listens decides where they lead. refresh() reads the player's hero anew from the role
 * model but keeps the opponent given at the start, so it can be called again after the player has
 * grown stronger.
 */
#include "modules/jingjichang/interface/jingjichang_compare.h"

#include "config/kinds.h"
#include "formula/wholepart.h"
#include "modules/jingjichang/events.h"
#include "modules/juese/juese_m.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

namespace {

constexpr struct {
  const char *name, *caption;
  int kind;
} kRows[] = {{"shuxing01", "ui_arena_text05.png", POWER_ALLEQUIP_BASE},
             {"shuxing02", "ui_arena_text04.png", POWER_ALLGEM},
             {"shuxing03", "ui_arena_text03.png", POWER_ALLSKILL},
             {"shuxing04", "ui_arena_text02.png", POWER_ALLENCHANT}};

// The figures and the lead both use this whole number, so the lead matches what is on the screen:
// 120 against 150 gives (-30).
int powerOf(const Vo_Juese_Class& hero, int kind) { return wholePart(hero.GetPowerOfKind(kind)); }

void fillSide(Node& side, const char* head, const Vo_Juese_Class& hero) {
  side.get<Label>("mingzi")->setString(hero.nick);
  side.get<Label>("zhanli")->setString(std::to_string(wholePart(hero.power)));
  setSpriteFrame(*side.get<Sprite>(head), IconManager::GetHeroIcon(hero.id));
  for (const auto& row : kRows) {
    const auto pane = side.get<Node>(row.name);
    setDisplayFrame(*pane->get<Sprite>("m_commonSprite0"), row.caption);
    pane->get<Label>("shuzi01")->setString(std::to_string(powerOf(hero, row.kind)));
  }
}

// One label is for a lead, the other for a lag. The unused one is emptied, since a later refresh()
// may flip the sign; a tie leaves both empty.
void showLead(Node& row, int lead) {
  row.get<Label>("shuzi02")->setString(lead > 0 ? zarn::format("(+%d)", lead) : "");
  row.get<Label>("shuzi03")->setString(lead < 0 ? zarn::format("(-%d)", -lead) : "");
}

}  // namespace

PowerComparison::PowerComparison(std::shared_ptr<const Vo_Juese_Class> opponent)
    : BaseWindow("jingjichang", "arena_duibi"), opponent_(std::move(opponent)) {
  SetTitleVis(true);
  const std::pair<const char*, const zarn::Event<>*> ways[] = {
      {"anniu01", &Event::EVENT_COLISUM_COMPARE_TOEQUIP},
      {"anniu02", &Event::EVENT_COLISUM_COMPARE_TOSKILL},
      {"anniu03", &Event::EVENT_COLISUM_COMPARE_TOEVEIL},
      {"anniu04", &Event::EVENT_COLISUM_COMPARE_TOGEM}};
  for (const auto& way : ways)
    get<Button>(way.first)->AddListener([this, event = way.second] { Dispatch(*event); });
  refresh();
}

void PowerComparison::refresh() {
  const Vo_Juese_Class& own = roleModel->GetCurrentRole();
  const auto left = get<Node>("zhanli01");
  fillSide(*left, "m_commonSprite3", own);
  fillSide(*get<Node>("zhanli02"), "m_commonSprite2", *opponent_);
  for (const auto& row : kRows)
    showLead(*left->get<Node>(row.name), powerOf(own, row.kind) - powerOf(*opponent_, row.kind));
}
