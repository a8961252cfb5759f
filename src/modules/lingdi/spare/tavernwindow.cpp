/*
 * Fills the two windows about the tavern, whose building is Manor::HeroAltar here. The upgrade
 * window reads the row of the next level and its price from manorModel while it is being built,
 * and passes the mercenary of that row to showMercenary. Its main button hands control to
 * upgradeFlows together with the window itself, which that call may close; its message button lets
 * the info window take over. The info window lists mercenaries in a table, and a tap on a cell's
 * button opens the details of that kind.
 */
#include "modules/lingdi/spare/tavernwindow.h"

#include "config/zorder.h"
#include "modules/lingdi/interface/windows/pieces.h"
#include "modules/lingdi/upgradeflows.h"
#include "modules/yongbing/shared/cardinfo.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "valueobject/yongbing_vo.h"

namespace {

constexpr Manor kTavern = Manor::HeroAltar;
constexpr float kBestAptitude = 3;

// Each entry ties a pane of the window to its two pictures and to the aptitude it shows, through a
// pointer to member. A row's picture and number can therefore only go wrong here, not in the loop
// of showMercenary.
constexpr struct {
  const char *element, *caption, *icon;
  double formula::Aptitudes::*value;
} kAptitudes[] = {
    {"subpane1", "ui_territory_text3.png", "ui_role_icon_attack.png", &formula::Aptitudes::attack},
    {"subpane2", "ui_territory_text4.png", "ui_role_icon_defense.png", &formula::Aptitudes::defence},
    {"subpane3", "ui_territory_text5.png", "ui_role_icon_resistance.png", &formula::Aptitudes::resist},
    {"subpane4", "ui_territory_text2.png", "ui_role_icon_life.png", &formula::Aptitudes::hp},
};

constexpr std::pair<const char*, double Attributes::*> kStats[] = {
    {"strokelabel8", &Attributes::hp},
    {"strokelabel9", &Attributes::normal_attack},
    {"strokelabel10", &Attributes::skill_attack},
    {"strokelabel11", &Attributes::resist},
    {"strokelabel12", &Attributes::normal_defence},
    {"strokelabel13", &Attributes::skill_defence},
};

}  // namespace

TavernUpgradeWindow::TavernUpgradeWindow() : ManorWindow("lingdi", "manor_pub") {
  resourceProxy->LoadResourceByModule("yongbing");
  const Row next(manorModel->nextRow(kTavern));
  get<Label>("strokelabel1")
      ->setString(zarn::format("%sLv.%d", ManorModel::cn_convert(kTavern), manorModel->level(kTavern)));
  get<TimeShow>("timer1")->SetNum(next->time);
  AddMsgButton([this] { giveWayTo(openWindow<TavernInfoWindow>(ZORDER_MANOR)); });
  showMercenary(next->unlock);

  const ManorPrice price = manorModel->retrunMValue(kTavern);
  const auto button = get<TextButton>("textbutton1");
  // The button and subpane5 exclude each other: if the upgrade is allowed, the button with its
  // price shows, otherwise the pane with the required town level. Both are filled either way, and
  // subpane5 follows the button's visibility, so the button must be set first.
  button->setVisible(manorModel->isQualifyUpgrade(kTavern));
  button->AddRes(price.amount, price.currency);
  button->AddListener([this] { upgradeFlows->upgradeFromWindow(kTavern, *this); });
  get<Node>("subpane5")->setVisible(!button->isVisible());
  showRequirement(*get<Node>("subpane5"), say("城堡等级%s级才可以升级", next->town_level), price);
}

// The figures come from an object built from the kind alone, so they describe the mercenary as it
// is offered and not one that the hero may already have.
void TavernUpgradeWindow::showMercenary(int kind) {
  const Vo_Yongbing_Class mercenary(kind);
  setSpriteFrame(*get<Sprite>("m_commonSprite2"), IconManager::GetMercenaryIcon(kind));
  setSpriteFrame(*get<Sprite>("pinjie"), IconManager::GetQualityImg(mercenary.row->quality));
  get<Label>("strokelabel14")->setString(say(mercenary.name));
  for (const auto& [element, stat] : kStats)
    get<Label>(element)->setString(zarn::format("%d", mercenary.*stat));
  for (const auto& aptitude : kAptitudes) {
    const auto row = get<Node>(aptitude.element);
    const double value = mercenary.aptitudes.*aptitude.value;
    // The bar takes a share of the best aptitude: 1.5 of 3 gives 0.5, half a bar, while the label
    // beside it shows the plain 1.5.
    row->get<LoadingBar>("loadingbar1")->SetPercentage(value / kBestAptitude);
    row->get<Label>("labelatlas1")->setString(zarn::format("%s", value));
    setSpriteFrame(*row->get<Sprite>("m_commonSprite0"), aptitude.icon);
    setDisplayFrame(*row->get<Sprite>("m_commonSprite1"), aptitude.caption);
  }
}

TavernInfoWindow::TavernInfoWindow() : ManorWindow("lingdi", "manor_pub_i") {
  resourceProxy->LoadResourceByModule("yongbing");
  SetTitleText(say("酒馆Lv.%d", manorModel->level(kTavern)));
  setDisplayFrame(*get<Sprite>("m_commonSprite0"), manorModel->getManorIcon(kTavern));
  get<Label>("strokelabel4")
      ->setString(manorModel->IsMaxLevel(kTavern) ? say("你已升到最高级了")
                                                  : manorModel->getManorDesc(kTavern));
  const std::vector<int> kinds = manorModel->getMercenaryId(true);
  // The list is captured by value because the table may ask for cells after this constructor has
  // returned, when the local vector is gone. The index must stay below the count given to fillRow,
  // as at() throws beyond it.
  const auto showCell = [kinds](Node& cell, int index, auto&) {
    const int kind = kinds.at(index);
    showIconCell(cell,
                 {.icon = IconManager::GetMercenaryIcon(kind), .grey = !manorModel->IsMercenaryLock(kind)});
    const auto details = cell.get<Button>("button1");
    details->setVisible(true);
    details->AddListener([kind] { showCardKind(kind, ZORDER_DEFENCE_WINDOW); });
  };
  fillRow(*get<CustomTableView>("customtableview1"), kinds.size(), showCell);
}
