/*
 * Fills a sign-in pane, which shows either a week from the server's list or a bare table of 28
 * days, and a pane for the energy hand-out. Both day tables draw their rows through fillRow. A
 * claim goes out through viscosityService, and the row or button changes at once without waiting
 * for the reply.
 */
#include "modules/huodong/spare/plainpanes.h"

#include "config/claims.h"
#include "config/rules.h"
#include "data/login.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/huodong/viscosity_s.h"
#include "proxy/uimanager.h"

namespace {

constexpr int kLongSignInDays = 28;
constexpr int kFrames = 3;  // of a row
constexpr float kIconSide = 48;

// An empty name leaves its frame empty.
void fillRow(Node& row, int day, const std::vector<std::string>& icons) {
  row.setName(zarn::format("day%s", day));
  row.get<Label>("day")->setString(std::to_string(day));
  for (int i = 0; i < kFrames; ++i) {
    // Icons beyond the third are not drawn. The test of used must come before icons[i] below,
    // which would otherwise be read past its end.
    const bool used = i < std::ssize(icons);
    row.get<Node>(zarn::format("frame%s", i + 1))->setVisible(used);
    const auto icon = row.get<Sprite>(zarn::format("icon%s", i + 1));
    icon->setVisible(used && !icons[i].empty());
    if (icon->isVisible()) showIcon(*icon, icons[i], kIconSide);
  }
}

// The last day shows one fixed icon and ignores the table. A day without a row in the table gives
// an empty list, so fillRow hides its three frames.
std::vector<std::string> iconsOf(int day) {
  if (day == kSignInDays) return {"ui_icon_props_suijihcs.png"};
  std::vector<std::string> icons;
  if (const auto* row = data::login_reward().find(day)) {
    for (const auto& reward : row->reward) icons.push_back(uiManager->CreateRewardInfo(reward).icon);
  }
  return icons;
}

}  // namespace

SignInPane::SignInPane() : BaseCustomPane("huodong", "huodong_landing") {}

void SignInPane::show7days(const pb::viscosity::onGetLoginList& list) {
  // Must be filled before the table is set up, because fillWeek reads it while drawing.
  for (const auto& day : list.list()) status_[day.id()] = day.status();
  const auto week = get<CustomTableView>("week");
  week->setVisible(true);
  week->AddCell(
      {.total = kSignInDays, .update = [this](Node& row, int index, auto&) { fillWeek(row, index + 1); }});
}

void SignInPane::fillWeek(Node& row, int day) {
  fillRow(row, day, iconsOf(day));
  // A day that the server did not list matches no code, so its row shows neither state nor button.
  const auto is = [&](int code) { return status_.contains(day) && status_.at(day) == code; };
  const auto state = row.get<Label>("state");
  state->setVisible(is(claim_code::claimed) || is(claim_code::notYet));
  state->setString(is(claim_code::claimed) ? say("已领取") : say("未获得"));
  const auto button = row.get<TextButton>("claim");
  button->setVisible(is(claim_code::claimable));
  button->AddListener([this, day] {
    viscosityService->accept7Login(day);
    // Changed before the refresh, so that the row is redrawn from the new status.
    status_[day] = claim_code::claimed;
    get<CustomTableView>("week")->RefreshOnePane(day - 1);
  });
}

void SignInPane::show28days() {
  get<Node>("month")->setVisible(true);
  get<Label>("VipTypeTxt")->setString(say("VIP%d额外奖励", 1));
  // The float keeps this from being an integer division, which would give 0 instead of about
  // 0.036.
  get<LoadingBar>("progress")->SetPercentage(1.0F / kLongSignInDays);
  get<CustomTableView>("days")->AddCell({.total = kLongSignInDays, .update = [](Node& row, int index, auto&) {
                                           // Two empty names show two frames without icons and
                                           // hide the third.
                                           fillRow(row, index + 1, {"", ""});
                                         }});
}

EnergyPane::EnergyPane(const pb::viscosity::onGetEnergyList& handOut)
    : BaseCustomPane("huodong", "huodong_power") {
  get<Label>("times")->setString(say("每日%s %s发放", kEnergyTimes[0], kEnergyTimes[1]));
  get<Label>("amount")->setString(say("体力 X%d", handOut.energy()));
  const auto button = get<TextButton>("button");
  button->setString(handOut.can_accept() ? say("领取奖励") : say("不可领取"));
  button->setEnabled(handOut.can_accept());
  button->AddListener([button = button.get()] {
    // Disabled before the request goes out, so that a second tap sends no second claim.
    button->setEnabled(false);
    button->setString(say("已领取"));
    viscosityService->acceptEnergy();
  });
}
