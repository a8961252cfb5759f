/*
 * Fills a window with the demands of an appraisal grade, either for one required grade or for the
 * current grade and the next. Both ways draw grades through showGrade() and list the demands
 * through showRows(). The item parsed from the grade's id picks the wording. Parts and rows are
 * only switched on here, so filling the same window twice would leave the first filling visible.
 */
#include "modules/juexing/interface/conditions.h"

#include <algorithm>

#include "modules/juexing/events.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "util/qualitymgr.h"

namespace {

// The rows are looked up by number, tiaojian01 to tiaojian05, so a higher limit needs more
// elements in the layout.
constexpr int kRows = 5;

constexpr std::pair<std::string_view, const char*> kBonusNames[] = {{"enchanting_add", "全装备附魔增幅"},
                                                                    {"mercenary_hurt", "佣兵造成伤害"},
                                                                    {"equip_attr_add", "装备强化成长"},
                                                                    {"gem_attr_add", "宝石属性"},
                                                                    {"mercenary_hp_add", "佣兵生命"}};

// The elements of a part of the window that show one grade.
struct GradeParts {
  // Names are passed in because one part can hold two grades, each with elements of its own.
  const char *picture, *caption, *bonus;
};

std::string bonusText(const data::Bonus& bonus) {
  const auto* known =
      std::ranges::find_if(kBonusNames, [&](const auto& entry) { return entry.first == bonus.name; });
  // A bonus missing from the table still gets a general name. An amount of 12 for gem_attr_add
  // reads 宝石属性+12%.
  return say(known == std::end(kBonusNames) ? "变异属性" : known->second) +
         zarn::format("+%s%%", bonus.amount);
}

void showGrade(Node& part, const GradeParts& names, const std::optional<Vo_Pingjia_Class>& grade) {
  // Tests the grade before its row, so a player without a grade gets the picture for none and an
  // empty bonus text.
  const bool hasBonus = grade && !grade->row->add.name.empty();
  part.setVisible(true);
  setDisplayFrame(*part.get<Sprite>(names.picture),
                  grade ? IconManager::GiantGetPingjiaBigIcon(formula::giant_parse_appraisal(grade->id))
                        : "ui_gaint_pingjiawu.png");
  part.get<Label>(names.caption)->setVisible(hasBonus);
  part.get<Label>(names.bonus)->setString(hasBonus ? bonusText(grade->row->add) : "");
}

// The row number is part of the text for equipment and gems. The mercenary text, which also serves
// any other item, leaves it out.
std::string rowText(int item, int row, int least) {
  switch (item) {
    case APPRAISAL_ADVANCE:
      return say("第%s件装备改造为%s或以上", row, qualitymgr::qualityEquipToStr(least));
    case APPRAISAL_STRENGTHEN:
      return say("第%s件装备强化等级达到或高于%s级", row, least);
    case APPRAISAL_GEMS:
      return say("镶嵌了第%s颗%s级宝石", row, least);
    case APPRAISAL_ENCHANT:
      return say("第%s件装备附魔石达到或高于%s级", row, least);
    default:
      return say("佣兵战力达到或高于%s", least);
  }
}

}  // namespace

ConditionWindow::ConditionWindow() : BaseWindow("juexing", "giant_giant_5") { SetTitleVis(true); }

void ConditionWindow::showRequired(const Vo_Pingjia_Class& required) {
  const auto part = pane_->get<Node>("pingjia02");
  showGrade(*part, {"m_commonSprite1", "jiangli", "shuxing"}, required);
  setDisplayFrame(*part->get<Sprite>("m_commonSprite2"),
                  IconManager::GiantGetCondText(formula::giant_parse_item(required.id)));
  pane_->get<Label>("mingcheng")->setString(say("评价达成条件"));
  showRows(required);
}

void ConditionWindow::showProgress(const std::optional<Vo_Pingjia_Class>& current,
                                   const Vo_Pingjia_Class& next) {
  pane_->get<Label>("mingcheng")->setString(say("下一评价达成条件"));
  // Nothing lies above the top grade, so `next` is not read and no demands are listed.
  if (current && current->IsTop()) {
    showGrade(*pane_->get<Node>("pingjia03"), {"m_commonSprite2", "jiangli", "shuxing"}, current);
    pane_->get<Label>("zuigao")->setVisible(true);
    return;
  }
  // Both grades go into the same pane, told apart by their element names.
  showGrade(*getUpPane(), {"m_commonSprite4", "jiangli", "shuxing"}, current);
  showGrade(*getUpPane(), {"m_commonSprite3", "jiangli02", "shuxing02"}, next);
  showRows(next);
}

void ConditionWindow::showRows(const Vo_Pingjia_Class& grade) {
  const data::GiantNeed& need = grade.row->condition;
  // At least one row and at most five: a num of 0 gives one row, 3 gives three, and 8 gives five.
  for (int i = 1; i <= std::clamp(need.num, 1, kRows); ++i) {
    // With a num of 0 there are no single pieces to check, so the one row is judged by the value
    // as a whole.
    const bool achieved = need.num > 0 ? grade.Achieved(i) : grade.AchievedValue();
    const auto row = pane_->get<Node>(zarn::format("tiaojian0%d", i));
    row->setVisible(true);
    row->get<Label>("tiaojian")->setString(rowText(formula::giant_parse_item(grade.id), i, need.value));
    setDisplayFrame(*row->get<Sprite>("m_commonSprite0"),
                    achieved ? "ui_giant_bg2.png" : "ui_giant_bg03.png");
  }
}
