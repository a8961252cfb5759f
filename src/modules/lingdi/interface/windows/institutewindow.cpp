/*
 * Shows the techs of one institute in a row of columns and lets the player start, finish or cancel
 * a research. The constructor fixes the order of the techs, and that index then serves for the
 * columns, for techs_ and for levels_ alike. Each second only the columns with time left are
 * redrawn; a push redraws the whole list and celebrates the levels that rose. Starting goes
 * through a dialog, and the orders themselves are left to upgradeFlows.
 */
#include "modules/lingdi/interface/windows/institutewindow.h"

#include <algorithm>

#include "config/color.h"
#include "config/zorder.h"
#include "data/quicken.h"
#include "modules/lingdi/interface/windows/pieces.h"
#include "modules/lingdi/shared/buildinginfo.h"
#include "modules/lingdi/upgradeflows.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

namespace {

enum class TechState { top, castleLow, running, ready };

// The first match wins. The missing next cost has to be ruled out before its town_level is read.
// If the next level needs castle 5, castle 4 gives castleLow, while castle 5 gives running or
// ready, depending on the time left.
TechState stateOf(const InstituteTech& tech) {
  const auto next = tech.GetNextCost();
  if (!next) return TechState::top;
  if (manorModel->getCastleLevel() < next->town_level) return TechState::castleLow;
  return tech.remain > 0 ? TechState::running : TechState::ready;
}

std::string effectText(const InstituteTech& tech, int level) {
  return say(tech.row->desc, tech.GetEffect(level));
}

// Picture, name and effect. A tech that is not researched yet tells of its first level.
void showTech(const Node& column, const InstituteTech& tech, bool locked) {
  setSpriteFrame(*column.get<Sprite>("m_commonSprite0"), ManorModel::getTechImg(tech.id));
  for (const char* element : {"m_commonSprite0", "m_commonSprite3", "subpane1.m_commonSprite0"})
    column.get<Node>(element)->setGray(locked);
  const auto name = column.get<Label>("strokelabel2");
  name->setString(tech.level > 0 ? say("Lv.%d%s", tech.level, say(tech.row->name)) : say(tech.row->name));
  name->setColor(locked ? Color() : config_color_orange1);
  column.get<Label>("strokelabel1")->setString(effectText(tech, std::max(tech.level, 1)));
}

}  // namespace

InstituteWindow::InstituteWindow(Manor institute)
    : ManorWindow("lingdi", "manor_common_3"),
      institute_(institute),
      list_(get<CustomTableView>("customtableview1")) {
  SetTitleText(ManorModel::cn_convert(institute));
  AddResource();
  AddMsgButton([institute] {
    openWindow<BuildingInfoWindow>(ZORDER_MANOR, institute, ManorModel::cn_convert(institute),
                                   manorModel->getManorDesc(institute));
  });
  for (const data::TechRow& tech : data::manor_base().find(namesOf(institute).server)->child)
    techs_.push_back(tech.id);
  // Starts from the present levels, so that opening the window celebrates nothing. The two vectors
  // must keep the same length and order.
  for (const int tech : techs_) levels_.push_back(manorModel->tech(tech).level);
  fillRow(*list_.lock(), techs_.size(),
          [this](Node& column, int index, auto&) { showColumn(column, techs_.at(index)); });
}

// A research that has run out keeps its look until the push that brings its level.
void InstituteWindow::refreshView() {
  for (int index = 0; index < std::ssize(techs_); ++index)
    if (manorModel->tech(techs_[index]).remain > 0) list_->RefreshOnePane(index);
}

void InstituteWindow::refreshOnce() {
  // Redrawn before the loop below, because celebrate finds a cell by the name that showColumn
  // gives it.
  list_->DoUpdate();
  RefleshResource();
  for (int index = 0; index < std::ssize(techs_); ++index) {
    const int level = manorModel->tech(techs_[index]).level;
    // exchange notes the new level whatever the outcome, so a rise is celebrated once: from 2 to 3
    // it returns 2 and the burst plays, and at the next push it returns 3 and nothing happens.
    if (std::exchange(levels_[index], level) < level)
      celebrate(*list_.lock(), zarn::format("tech%d", techs_[index]));
  }
}

// Looks at the techs of this institute alone. One that runs disables the research button in all
// columns of the window.
bool InstituteWindow::isResearching() const {
  return std::ranges::any_of(techs_, [](int tech) { return manorModel->tech(tech).remain > 0; });
}

void InstituteWindow::showColumn(Node& column, int id) {
  const InstituteTech tech = manorModel->tech(id);
  const TechState state = stateOf(tech);
  // At the top level there is no next cost, and a default one lets the code below fill its labels
  // without a check. The elements that would show it are hidden in that state.
  const data::TechCost next = tech.GetNextCost().value_or(data::TechCost{});
  column.setName(zarn::format("tech%d", id));
  // Only a tech without any level looks locked; one that was researched before keeps its colours
  // when the castle is too low.
  showTech(column, tech, state == TechState::castleLow && tech.level == 0);

  setShown(column, {"strokelabel3"}, state == TechState::top);
  setShown(column, {"subpane1"}, state == TechState::castleLow);
  setShown(column, {"subpane2", "textbutton2", "textbutton3"}, state == TechState::running);
  setShown(column, {"textbutton1"}, state == TechState::ready);
  setShown(column, {"strokelabel4", "timer1"}, state == TechState::ready || state == TechState::castleLow);

  const bool unlocks = state == TechState::ready && tech.level == 0;
  column.get<Label>("strokelabel4")->setString(unlocks ? say("解锁时间") : say("升级时间"));
  column.get<TimeShow>("timer1")->SetNum(next.time);
  column.get<Label>("subpane1.strokelabel1")->setString(say("城堡%d级可以升级", next.town_level));
  column.get<Label>("subpane1.labelatlas1")->setString(std::to_string(next.jewel));
  setDisplayFrame(*column.get<Sprite>("subpane1.m_commonSprite0"), IconManager::GetReourceIcon(SPEND_JEWEL));
  // The level rises only when the research is done, so the next cost is still that of the running
  // one. With 40 of 100 seconds left the bar stands for 60 of 100.
  showProgress(*column.get<Node>("subpane2"), tech.remain, next.time);

  const auto research = column.get<TextButton>("textbutton1");
  research->setString(unlocks ? say("解锁") : say("升级"));
  research->SetRes(next.jewel, SPEND_JEWEL);
  research->setEnabled(!isResearching());
  research->AddListener([this, id] { askToResearch(id); });
  const auto finish = column.get<TextButton>("textbutton2");
  finish->SetRes(data::time_to_gold(tech.remain), SPEND_GOLD);
  finish->AddListener([this, id] { upgradeFlows->isRightNowAsk(institute_, id); });
  column.get<TextButton>("textbutton3")->AddListener([this, id] {
    upgradeFlows->isCancelUpgradeAsk(institute_, id);
  });
}

void InstituteWindow::askToResearch(int id) {
  const InstituteTech tech = manorModel->tech(id);
  const Weak<LiteFrame> dialog = openDialog("lingdi", "manor_common_5");
  setSpriteFrame(*dialog->get<Sprite>("m_commonSprite0"), ManorModel::getTechImg(id));
  dialog->get<Label>("strokelabel1")->setString(tech.level == 0 ? say("确定解锁?") : say("确定升级?"));
  dialog->get<Label>("strokelabel2")->setString(effectText(tech, tech.level + 1));
  const auto button = dialog->get<TextButton>("textbutton1");
  button->setString(tech.level == 0 ? say("解锁") : say("升级"));
  button->AddRes(manorModel->retrunMValue(institute_, id).amount, SPEND_JEWEL);
  // Takes copies of the institute and the id instead of this, so the listener does not depend on
  // the window's members.
  button->AddListener([dialog, institute = institute_, id] {
    dialog->CloseFrame();
    upgradeFlows->isUpgradeAsk(institute, id);
  });
}
