/*
 * Draws the training camp: a list of the hero's skills beside the details of the selected one. A
 * tap on an open row reaches selectSkill(), which stores the row, redraws through updatePane() and
 * dispatches the choice. The upgrade button dispatches a request with the skill, its cost and its
 * row; the window itself changes no level and shows a new one at the next updatePane(). The skill
 * ids are fixed at construction, while their records are looked up again for each drawing.
 */
#include "modules/jineng/interface/jinengpane.h"

#include "config/functions.h"
#include "formula/blacksmith.h"
#include "formula/wholepart.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/jineng/events.h"
#include "modules/jineng/jineng_m.h"
#include "modules/jineng/shared/inputhint.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/zhuangbei/shared/transfereffect.h"
#include "util/pictures.h"

namespace {

// A sentence about a skill's damage: a caption and three parts, of which the second is the number.
struct EffectLine {
  const char *caption, *before, *percent, *after;
};
constexpr EffectLine kCurrent{"dangqian", "dangqian22", "dangqian03", "dangqian04"};
constexpr EffectLine kNext{"zipane.jineng02.m_commonSprite2", "xiayiji", "xiayiji02", "xiayiji03"};
constexpr EffectLine kFull{"dangqian02", "dangqian05", "dangqian06", "dangqian07"};

void showLine(Node& window, const EffectLine& line, double factor, bool visible) {
  for (const char* name : {line.caption, line.before, line.percent, line.after})
    window.get<Node>(name)->setVisible(visible);
  window.get<Label>(line.percent)->setString(zarn::format("%s%%", factor * 100));
  // Measured after the text is set, because the width of the number decides where the last part
  // begins. A factor of 1.25 is shown as 125 percent.
  const Rect percent = window.get<Node>(line.percent)->getBoundingBox();
  const auto after = window.get<Node>(line.after);
  after->setPosition(percent.right() + 4, after->getPosition().y);
}

// Row 2 reads function kFirstSkillFunction + 2, so the skill functions have to be numbered without
// gaps in the order of the rows.
bool isOpen(int row) { return funcModel->GetFuncSwitch(kFirstSkillFunction + row); }

}  // namespace

TrainingCamp::TrainingCamp() : BaseWindow("jineng", "manor_camp"), skills_(skillModel->GetSkill_open()) {
  SetTitleVis(true);
  AddResource();
  setDisplayFrame(*get<Sprite>("bnshengji.m_commonSprite1"), "ui_jungong_s2.png");
  button_->AddListener([this] { upgrade(); });
  list_->AddCell({.total = static_cast<int>(skills_.size()),
                  .update = [this](Node& item, int row, auto&) { drawRow(item, row); },
                  .tap =
                      [this](Node&, int row, auto&) {
                        // A tap on a locked row does nothing. Open() does not go through this
                        // check when it selects the first two rows.
                        if (isOpen(row)) selectSkill(row);
                      }});
}

void TrainingCamp::Open() {
  selectSkill(1);  // the tutorial waits for a report of the second skill, too
  // Row 0 has to come last, since the last selection is the one that stays.
  selectSkill(0);
  Dispatch(Event::EVENT_SKILL_GEVENT_INIT);
}

void TrainingCamp::updatePane() {
  RefleshResource();
  list_->DoUpdate();
  drawDetail();
}

void TrainingCamp::playAni(int row) { playTransfer({.from = button_, .to = GetSkillButton(row)}); }

Weak<Node> TrainingCamp::GetSkillButton(int row) const {
  // The list may have no cell for this row, and the result is then null.
  const auto cell = list_->cellAt(row);
  return cell ? cell->getChildren().front() : nullptr;
}

const Vo_Jineng_Class* TrainingCamp::skillIn(int row) const {
  // Null stands both for a row past the end and for a skill of which the hero has no record. Only
  // the upper end is checked, so the row must not be negative.
  return row < std::ssize(skills_) ? skillModel->GetSkillId(skills_[row]) : nullptr;
}

void TrainingCamp::drawRow(Node& item, int row) const {
  const Vo_Jineng_Class* skill = skillIn(row);
  item.setName(zarn::format("skill%d", row + 1));
  item.setVisible(skill);
  if (!skill) return;
  setDisplayFrame(*item.get<Sprite>("m_commonSprite0"), skill->GetIcon());
  item.get<Node>("m_commonSprite0")->setGray(!isOpen(row));
  item.get<Node>("suo")->setVisible(!isOpen(row));
  item.get<Node>("m_commonSprite1")->setVisible(row == selected_);
  item.get<Label>("strokelabel1")->setString(zarn::format("Lv.%d", skill->level));
}

void TrainingCamp::selectSkill(int row) {
  selected_ = row;
  updatePane();
  Dispatch(Event::EVENT_SKILL_SELECTSKILL, row);
}

void TrainingCamp::drawDetail() {
  const Vo_Jineng_Class* skill = skillIn(selected_);
  if (!skill) return;
  const int camp = manorModel->GetSkillLevel(), cap = formula::level_cap("training", camp);
  // upgrade() converts the price in the same way, so the cost on the button is the one that the
  // controller checks.
  const int cost = wholePart(skill->GetExploits());
  // These two flags choose between three states. With a cap of 30, a skill at level 29 shows the
  // upgrade button, and one at level 30 shows the hint to raise the camp instead. At kTopLevel
  // neither appears, whatever the cap is.
  const bool atTop = skill->level >= SkillModel::kTopLevel, atCap = skill->level >= cap;
  get<Label>("wenzi10")->setString(zarn::format("Lv.%d%s", skill->level, say(skill->row->name)));
  get<Label>("zhanli")->setString(zarn::format("%d", skill->GetPower()));
  get<Label>("shuoming")->setString(skill->GetFullDesc());
  get<Label>("shangxian")->setString(atTop ? "" : say("(当前强化上限:Lv.%d)", cap));
  drawEffects(*skill, atTop);
  // Taken anew at each drawing, because another skill may use the other of the two hint nodes.
  hint_ = showInputHint(*this, roleModel->GetCurrentRole(), skill->id);

  get<Node>("wenzi11")->setVisible(atTop);
  get<Node>("bnshengji")->setVisible(atCap && !atTop);
  get<Label>("bnshengji.strokelabel1")->setString(say("训练营到%d级可升级", camp + 1));
  get<Label>("bnshengji.labelatlas1")->setString(std::to_string(cost));
  button_->setVisible(!atCap && !atTop);
  button_->SetRes(cost, SPEND_MILTARY);
}

// Below the top level the sentences for the current and the next level are visible; at the top a
// single one replaces both. Hidden sentences are filled in too.
void TrainingCamp::drawEffects(const Vo_Jineng_Class& skill, bool atTop) {
  showLine(*this, kCurrent, skill.GetFactor(), !atTop);
  showLine(*this, kNext, skill.GetNextFactor(), !atTop);
  showLine(*this, kFull, skill.GetFactor(), atTop);
  get<Node>("zipane.jineng02.m_commonSprite1")->setVisible(!atTop);
}

void TrainingCamp::upgrade() {
  const Vo_Jineng_Class* skill = skillIn(selected_);
  // The lock is tried only when there is a skill, so a tap without one does not touch it.
  if (!skill || !tapLock_.tryTap()) return;
  Dispatch(Event::EVENT_SKILL_UPGRADE,
           {.skill_id = skill->id, .cost = wholePart(skill->GetExploits()), .btnIndex = selected_});
}
