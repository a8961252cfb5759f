/*
 * Shows one beast in a window: picture, level, experience, attributes and aptitude bars. Both
 * static functions look the kind up in the beast table first and open nothing if it is unknown.
 * The constructor derives a BeastSheet from the details and writes every widget once, so a later
 * change of the beast needs a new window.
 */
#include "modules/yaosai/spare/guardinfo.h"

#include <cmath>

#include "config/zorder.h"
#include "formula/share.h"
#include "modules/yaosai/spare/beastsheet.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

constexpr int kTopAptitude = 3;

void GuardInfoWindow::Create_Guard_Info(int kind) {
  if (data::defense_beast_base_info().find(kind))
    openWindow<GuardInfoWindow>(ZORDER_DEFENCE_WINDOW, BeastSheet::ofKind(kind), false);
}

void GuardInfoWindow::Create_User_Guard_Info(BeastDetails beast) {
  // The beast is passed by value, so rounding touches this copy alone. An aptitude of 1.2 becomes
  // 2.
  for (double* aptitude :
       {&beast.hp_aptitude, &beast.attack_aptitude, &beast.defence_aptitude, &beast.resist_aptitude})
    *aptitude = std::ceil(*aptitude);
  if (data::defense_beast_base_info().find(beast.id))
    openWindow<GuardInfoWindow>(ZORDER_DEFENCE_WINDOW, beast, true);
}

GuardInfoWindow::GuardInfoWindow(const BeastDetails& beast, bool owned)
    : BaseWindow("yaosai", "fort_guard_info") {
  const BeastSheet sheet(beast);
  setSpriteFrame(*get<Sprite>("frame"), IconManager::GetCardBgViaQuality(sheet.kind.quality));
  setSpriteFrame(*get<Sprite>("head"), sheet.kind.icon);
  get<Label>("name")->setString(say(sheet.kind.name));
  get<Label>("description")->setString(say(sheet.kind.desc));
  // A kind that nobody owns has no level of its own, so it is shown at level 1 and without its
  // worth as material.
  get<Label>("level")->setString(owned ? say("等级:") + std::to_string(beast.level) : say("等级: 1"));
  get<Label>("exp")->setString(say("经验") + zarn::format("%d/%d", beast.exp, sheet.expCap));
  get<LoadingBar>("expBar")->SetPercentage(shareOf(beast.exp, sheet.expCap));
  get<Label>("material")->setString(owned ? say("(作为升级材料经验 : %d):", sheet.materialExp) : "");

  int number = 0;
  for (const auto& line : sheet.attributes) {
    // The counter is raised before use, so the rows begin at attribute1; the layout needs one for
    // each attribute of the sheet.
    const auto row = find(zarn::format("attribute%d", ++number));
    setDisplayFrame(*row->get<Sprite>("m_commonSprite0"), line.icon);
    row->get<Label>("strokelabel1")->setString(zarn::format("%s", line.value));
  }
  number = 0;
  for (const auto& line : sheet.aptitudes) {
    const auto row = find(zarn::format("aptitude%d", ++number));
    setDisplayFrame(*row->get<Sprite>("icon"), line.icon);
    row->get<LoadingBar>("bar")->SetPercentage(shareOf(line.value, kTopAptitude));
    row->get<Label>("value")->setString(zarn::format("%s/%d", line.value, kTopAptitude));
  }
}
