/*
 * Shows a hero's portrait, attributes and skills in one window with two tabs, and a skill's
 * details in a further window on a tap. Everything is filled in once, in the constructor;
 * switching tabs only changes which half is visible. The skill buttons work on a copy of the hero,
 * so they do not depend on the caller's object after construction.
 */
#include "modules/juese/interface/attributewindow.h"

#include "config/zorder.h"
#include "formula/share.h"
#include "modules/jineng/shared/inputhint.h"
#include "ui/loadingbar.h"
#include "ui/textbutton.h"
#include "util/descmanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "valueobject/juese_vo.h"

namespace {

constexpr double kOpening = 0.5;  // seconds in which the rest of a double tap must not close the window
constexpr int kSkillCells = 4;

// The rows shuxing01 and on.
constexpr struct AttributeRow {
  const char *name, *icon;
  Attribute value;
} kRows[] = {
    {"生命", IconManager::GetHp(), &Attributes::hp},
    {"抗性", IconManager::GetResist(), &Attributes::resist},
    {"普通攻击", IconManager::GetNormalAttack(), &Attributes::normal_attack},
    {"暴击", IconManager::GetCrit(), &Attributes::crit},
    {"普通防御", IconManager::GetNormalDefence(), &Attributes::normal_defence},
    {"韧性", IconManager::GetHelm(), &Attributes::tenacity},
    {"技能攻击", IconManager::GetSkillAttack(), &Attributes::skill_attack},
    {"穿透", IconManager::GetThought(), &Attributes::pierce},
    {"技能防御", IconManager::GetSkillDefence(), &Attributes::skill_defence},
    {"免伤", IconManager::GetHurtFree(), &Attributes::unhurt},
    {"力量", IconManager::GetStrength(), &Attributes::strength},
    {"智慧", IconManager::GetWit(), &Attributes::wisdom},
    {"敏捷", IconManager::GetAgilty(), &Attributes::agility},
    {"意志", IconManager::GetWill(), &Attributes::will},
};

// What a skill does and costs, until the next tap.
class SkillInfo : public BaseWindow {
 public:
  SkillInfo(const BattleUnit& hero, const Vo_Jineng_Class& skill) : BaseWindow("juese", "role_roleskill_i") {
    SetClose(false);
    setDisplayFrame(*get<Sprite>("m_image2"), skill.GetIcon());
    get<Label>("mingcheng")->setString(zarn::format("Lv.%d %s", skill.level, say(skill.row->name)));
    get<Label>("wenzi01")->setString(skill.GetFullDesc());
    get<Label>("wenzi02")->setString(say("消耗 : ") + std::to_string(skill.row->sp_cost));
    get<Label>("zhanli")->setString(zarn::format("%d", skill.GetPower()));
    showInputHint(*this, hero, skill.id);
  }
};

}  // namespace

void showHeroCaption(Node& window, const Vo_Juese_Class& hero) {
  // A nick equal to that of a default-constructed hero counts as not set, just like an empty one,
  // and gets the fallback name.
  const bool nameless = hero.nick.empty() || hero.nick == Vo_Juese_Class().nick;
  window.get<Label>("mingzi")->setString(
      zarn::format("Lv.%d %s", hero.level, nameless ? say("korrin的心") : hero.nick));
  window.get<Label>("zhanli")->setString(zarn::format("%d", hero.power));
}

AttributeWindow::AttributeWindow(const Vo_Juese_Class& hero) : BaseWindow("juese", "role_role_i") {
  SetClose(false);
  SetCloseSwitech(false);
  // The delay runs as an action of the window itself, so closing by a tap is switched on only
  // after half a second.
  runAction(action::sequence({action::wait(kOpening), action::call([this] { SetCloseSwitech(true); })}));

  showHeroCaption(*this, hero);
  setDisplayFrame(*get<Sprite>("zipane01.m_commonSprite1"), IconManager::GetHeroHalfImg(hero.GetIcon()));
  showAttributes(hero);
  showSkills(hero);
  tabs_.AddBtn(get<Button>("anniu01"), [this] { showTab(false); });
  tabs_.AddBtn(get<Button>("anniu02"), [this] { showTab(true); });
  tabs_.SetSelectBtn(get<Button>("anniu01"));
  showTab(false);
}

void AttributeWindow::showAttributes(const Vo_Juese_Class& hero) {
  int number = 0;
  for (const auto& [name, icon, value] : kRows) {
    const auto row = get<Node>(zarn::format("shuxing%02d", ++number));
    setDisplayFrame(*row->get<Sprite>("m_commonSprite0"), icon);
    row->get<Label>("shuxing")->setString(sayFromTable(name));
    // The value is a pointer to a member, so one loop can read a different attribute of the hero
    // for each row.
    row->get<Label>("shuzhi")->setString(zarn::format("%d", hero.*value));
  }
  // At least 1, so that the share is never taken of zero: with a maximum of 0 and no experience
  // the label reads 0/1.
  const int full = std::max(hero.GetMaxExp(), 1);
  get<LoadingBar>("jindutiao")->SetPercentage(shareOf(hero.exp, full));
  get<Label>("exp")->setString(zarn::format("%d/%d", hero.exp, full));
  get<Label>("labelatlas1")->setString(std::to_string(hero.level));
}

void AttributeWindow::showSkills(const Vo_Juese_Class& hero) {
  // Shared by the handlers of all the buttons below, which may run long after the caller's hero is
  // gone. The iterator also points into this copy.
  const auto shown = std::make_shared<const BattleUnit>(hero);
  auto next = shown->skills.begin();
  for (int number = 1; number <= kSkillCells; ++number) {
    const auto cell = get<Node>(zarn::format("jineng%02d", number));
    // A hero with two skills fills jineng01 and jineng02 and hides the other two cells. Skills
    // beyond the fourth are not shown.
    cell->setVisible(next != shown->skills.end());
    // Must come before the iterator is read, which at this point would be the end of the skills.
    if (!cell->isVisible()) continue;
    const auto& [id, skill] = *next++;
    const auto button = cell->get<Button>("annniu01");
    button->SetPicture(skill.GetIcon());
    button->setGray(!skill.enable);
    button->setHandler(
        [shown, id](int) { openWindow<SkillInfo>(ZORDER_MANOR, *shown, shown->skills.at(id)); });
    setDisplayFrame(*cell->get<Sprite>("m_image1"), IconManager::GetSkillNameImg(skill.row->icon));
    cell->get<Label>("jishu")->setString(zarn::format("Lv.%d", skill.level));
    showInputHint(*cell, hero, id);
  }
}

void AttributeWindow::showTab(bool skills) {
  get<Node>("zipane01.shuxing")->setVisible(!skills);
  get<Node>("zipane01.jineng")->setVisible(skills);
}
