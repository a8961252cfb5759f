/*
 * Shows a copy of one building as it was when the window opened, so a later change in the model
 * doesn't reach it. The constructor fills the values, the tech and the details in both forms; the
 * offer form adds either the castle level that is missing or the upgrade button, and a button that
 * opens the info form over the same building. The upgrade itself is only asked for by an event
 * that carries the uid.
 */
#include "modules/yaosai/interface/upgradewindow.h"

#include "config/zorder.h"
#include "formula/share.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/yaosai/yaosai_m.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

using data::DefenseLevel;

namespace {

constexpr float kCaptionLeft = 42, kValueLeft = 146;  // in a bar; the captions differ in length

// The field is a pointer to a member, so that one loop can read the same value from the current,
// the next and the top level.
struct Value {
  int DefenseLevel::*field;
  const char *icon, *caption;
};
constexpr Value kHp{&DefenseLevel::hp, IconManager::GetHp(), "ui_territory_text11.png"};
constexpr Value kAttack{&DefenseLevel::normal_attack, IconManager::GetNormalAttack(),
                        "ui_territory_text12.png"};
constexpr Value kDefence{&DefenseLevel::normal_defence, IconManager::GetNormalDefence(),
                         "ui_territory_text9.png"};
constexpr Value kSkillDefence{&DefenseLevel::skill_defence, IconManager::GetSkillDefence(),
                              "ui_territory_text23.png"};
// This and kBoost read the same field; only icon and caption tell a defence bonus from an attack
// bonus.
constexpr Value kShield{&DefenseLevel::statue_effect, IconManager::GetNormalDefence(),
                        "ui_territory_text_fangyujiacheng.png"};
constexpr Value kBoost{&DefenseLevel::statue_effect, IconManager::GetNormalAttack(),
                       "ui_territory_text_gongjijiacheng.png"};

// What the three bars show; null hides one.
std::array<const Value*, 3> valuesOf(fortress::Kind kind) {
  // Entries left out at the end of an array are null. ID_STAB names its first null so that its
  // attack stays in the second bar.
  switch (kind.id) {
    case ID_BOX:
      return {&kHp, &kDefence, &kSkillDefence};
    case ID_BATHOLE:
      return {&kHp, &kShield};
    case ID_MAGIC_EYE:
      return {&kHp, &kBoost};
    case ID_STAB:
      return {nullptr, &kAttack};
    case ID_BRICK:
      return {&kHp};
    default:
      return {&kHp, &kAttack};
  }
}

// The castle level that the window asks for, if the castle is too low. A building may not overtake the
// castle.
std::optional<int> castleNeeded(const fortress::Building& building) {
  const int castle = manorModel->getCastleLevel(), highest = ManorModel::getMaxLevel(Manor::Castle);
  // next() is called before the test for the top level, so it has to give a level there too.
  const int needed = building.next().town_level;
  if (castle >= highest || building.level >= building.kind.maxLevel()) return {};
  // With a highest level of 10, castle 5, building 5 and a needed level of 5 give 6. Castle 5 and
  // building 3 give 7 if 7 is needed, and nothing if 4 is.
  if (castle <= building.level) return std::min(needed + 1, highest);
  return castle < needed ? std::optional(needed) : std::nullopt;
}

}  // namespace

BuildUpgradeWindow::BuildUpgradeWindow(const fortress::Building& building, Form form)
    : BaseWindow("yaosai", "fort_common"), building_(building) {
  const bool atTop = building.level >= building.kind.maxLevel();
  SetTitleText(atTop ? say("已经升到最高等级") : say("确认升级到%d级?", building.level + 1));
  setDisplayFrame(*get<Sprite>("jianzhu"),
                  DefenceModel::GetBuildInfoIconName(building.kind.id, building.level));
  showValues();
  initBuildTech();
  init_detail();
  // The info form ends here, so it has no button that would open yet another one.
  if (form == Form::info) return;
  if (!atTop) showOffer();
  AddMsgButton([this] { info_ = openWindow<BuildUpgradeWindow>(ZORDER_MANOR, building_, Form::info); });
}

void BuildUpgradeWindow::onExit() {
  // The info window would otherwise outlive the one it belongs to. The handle is weak and empty if
  // the player has closed it already.
  if (info_) info_->CloseFrame();
  BaseWindow::onExit();
}

void BuildUpgradeWindow::showValues() {
  const fortress::Kind kind = building_.kind;
  int number = 0;
  for (const Value* value : valuesOf(kind)) {
    // The number also counts hidden bars, so the second value always lands in jzshuxing02.
    const auto row = find(zarn::format("jzshuxing0%d", ++number));
    row->setVisible(value != nullptr);
    if (!value) continue;
    const int now = kind.at(building_.level).*value->field, next = building_.next().*value->field;
    // Both bars are measured against the top level: with 200 now, 260 next and 1000 at the top,
    // the labels read 200 and +60, and the bars get the shares of 260 and 200 in 1000.
    const int most = kind.at(kind.maxLevel()).*value->field;
    setDisplayFrame(*row->get<Sprite>("m_commonSprite1"), value->icon);
    const auto caption = row->get<Sprite>("m_commonSprite0");
    setDisplayFrame(*caption, value->caption);
    caption->setAnchor({0, 0.5});
    caption->setPosition(kCaptionLeft, caption->getPosition().y);
    row->get<Label>("labelatlas1")->setPosition(kValueLeft, row->get<Label>("labelatlas1")->getPosition().y);
    row->get<Label>("labelatlas1")->setString(std::to_string(now));
    row->get<Label>("labelatlas2")->setString(zarn::format("+%d", next - now));
    row->get<LoadingBar>("loadingbar1")->SetPercentage(shareOf(next, most), 1);
    row->get<LoadingBar>("loadingbar1")->SetPercentage(shareOf(now, most), 2);
  }
}

void BuildUpgradeWindow::initBuildTech() {
  const auto own = manorModel->CreateMilitaryVo(building_.kind.id);
  // A tech that the player lacks is still looked up by the building, to name it and say where it
  // is unlocked; its level stays blank. If there is none at all, the block is hidden.
  const auto tech = own ? own : ManorModel::CreateMilitaryVoByBuildId(building_.kind.id);
  find("jineng01")->setVisible(tech.has_value());
  if (!tech) return;
  const std::string name = say(tech->row->name);
  setSpriteFrame(*get<Sprite>("jineng01.tubiao"), tech->GetIcon());
  get<Label>("jienng01")->setString(own ? zarn::format("Lv.%d %s", tech->level, name) : "");
  get<Label>("tiaojian01")->setString(own ? tech->GetFinalDesc() : name + say("可在军事学院解锁"));
}

void BuildUpgradeWindow::init_detail() {
  const fortress::Kind kind = building_.kind;
  double interval = kind.at(building_.level).attack_rate;
  // The tech shortens the interval of ID_ARROW: 3 less 1 gives 2. At 0 or below the building is
  // shown as one that doesn't attack.
  if (kind == ID_ARROW) interval -= manorModel->GetMilitaryTech(ID_ARROW);
  const bool attacks = interval > 0 && kind != ID_MAGIC_EYE && kind != ID_BATHOLE;
  get<Label>("zipane01.shuxing01.shuxing01")->setString(say("攻击频率提示"));
  get<Label>("zipane01.shuxing01.shuzi01")
      ->setString(attacks ? zarn::format("%s", interval) + say("攻击频率") : say("没有攻击"));
  get<Label>("zipane01.shuxing02.shuxing01")->setString(say("占地格数"));
  get<Label>("zipane01.shuxing02.shuzi01")
      ->setString(zarn::format("%d * %d", kind.size().width, kind.size().height));
}

void BuildUpgradeWindow::showOffer() {
  const DefenseLevel& next = building_.next();
  for (const char* name : {"shijian", "shijianbg"}) find(name)->setVisible(true);
  get<TimeShow>("shijian")->SetNum(next.time);
  // The time is shown either way, but with a castle too low the price appears without the upgrade
  // button.
  if (const auto castle = castleNeeded(building_)) {
    find("subpane1")->setVisible(true);
    get<Label>("subpane1.strokelabel1")->setString(say("你需要升级城堡至%d级", *castle));
    get<ResourceCount>("ziyuan01")->ChangeIcon("ui_stone.png");
    get<ResourceCount>("ziyuan01")->setString(next.jewel);
    return;
  }
  const auto button = get<TextButton>("anniu01");
  button->setVisible(true);
  button->AddRes(next.jewel, SPEND_JEWEL);
  // Only the uid is captured, so the listener doesn't depend on the window.
  button->AddListener([uid = building_.uid] { notify(Event::EVENT_UPGRADE_BUILD, {uid}); });
}
