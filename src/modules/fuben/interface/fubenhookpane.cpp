/*
 * Holds the windows before and after a sweep. The first takes a snapshot of the player's limits,
 * keeps the chosen number of runs within them and hands it to the start callback; the second lists
 * what was won and whether the hero rose a level. All changes to the number go through setRuns,
 * which also updates the cost and the level to expect.
 */
#include "modules/fuben/interface/fubenhookpane.h"

#include "config/color.h"
#include "config/sounds.h"
#include "modules/fuben/fuben_m.h"
#include "modules/fuben/interface/droplist.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/juese/juese_m.h"
#include "proxy/uimanager.h"
#include "util/sound.h"

namespace {

constexpr int kVipWithoutCooldown = 12;
constexpr float kIconSide = 62;

bool isNormal(const data::CopyRow& copy) { return copy.copy_type == TYPE_MAP_NORMAL; }

// Normal copies have no challenge limit, expressed by an empty optional. The window also tests
// this to decide what else to show.
SweepLimits limitsFor(const data::CopyRow& copy) {
  return {.sweeps = copyModel->GetHangupTimes(),
          .energy = roleModel->GetCurrentRole().energy,
          .energyPerRun = copy.energy_cost,
          .challenges = isNormal(copy) ? std::nullopt : std::optional(copyModel->GetChallengeTimes())};
}

std::string cooldownText(int kind) {
  if (roleModel->GetCurrentRole().vip >= kVipWithoutCooldown) return say("无限");
  const int seconds = CopyModel::GetCdTime(kind);
  // Hours are not wrapped: 3725 seconds give 1:02:05 and 90000 give 25:00:00.
  return zarn::format("%d:%02d:%02d", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

// Equipment has its prefix on a line above the name and shows no count, since each piece has an
// entry of its own.
void showWon(Node& cell, const data::Reward& reward) {
  const RewardView view = uiManager->CreateRewardInfo(reward);
  const bool isPiece = reward.type == "equip";
  showIcon(*cell.get<Sprite>("m_commonSprite1"), view.icon, kIconSide);
  cell.get<Label>("mingc")->setString(isPiece ? view.prefix_name + "\n" + view.name : view.name);
  cell.get<Label>("mingc")->setColor(view.color.value_or(COLOR_WHITE));
  cell.get<Label>("shuzi01")->setString(isPiece ? "" : countOf(view));
}

}  // namespace

// The row is kept by reference and must outlive the window. The limits are read once, so later
// changes in the model do not reach an open window.
SweepStartWindow::SweepStartWindow(const data::CopyRow& copy, std::function<void(int)> start)
    : BaseWindow("fuben", isNormal(copy) ? "checkpoint_guaji" : "checkpoint_mwguaji"),
      copy_(copy),
      limits_(limitsFor(copy)) {
  SetTitleVis(true);
  get<Label>("wenzi02")->setString(std::to_string(limits_.sweeps));
  get<Label>("wenzi03")->setString(cooldownText(copy.copy_type));
  get<Label>("wenzi05")->setString(say("(现有 : %d)", limits_.energy));
  if (limits_.challenges) {
    get<Label>("wenzi01")->setString(std::to_string(*limits_.challenges));
  } else {
    showDrops(*get<Node>("guaji.daoju01"), copy.id, "m_commonSprite1", "wenzi01");
  }
  setRuns(limits_.suggested());
  get<Button>("anniu01")->AddListener([this] { setRuns(runs_ - 1); });
  get<Button>("anniu02")->AddListener([this] { setRuns(runs_ + 1); });

  const auto button = get<TextButton>("guaji.guaji");
  // The button itself states the reason when no run is possible.
  if (const std::string why = limits_.whyNone(); !why.empty()) {
    button->setString(why);
    button->setEnabled(false);
  }
  button->AddListener([this, start = std::move(start)] {
    // The minus button can bring the number down to 0, so it is tested here even when a sweep is
    // possible.
    if (runs_ <= 0) return uiManager->CreateMsg({say("无效扫荡次数"), MSG_WARM});
    CloseFrame();
    start(runs_);
  });
}

void SweepStartWindow::setRuns(int runs) {
  // Asking for too many explains the limit and then stays at it: with a maximum of 5, a request
  // for 6 alerts and leaves 5. Going below 0 is clamped silently. most() must not be negative, as
  // std::clamp needs ordered bounds.
  if (runs > limits_.most()) uiManager->CreateAlert({limits_.whyNoMore(), MSG_STENGTH_FAILD});
  runs_ = std::clamp(runs, 0, limits_.most());
  const auto& hero = roleModel->GetCurrentRole();
  get<Label>("shuzi01")->setString(std::to_string(runs_));
  get<Label>("wenzi04")->setString(say("消耗%d体力", runs_ * copy_.energy_cost));
  // Widened before the multiplication, so that many runs of a rich copy cannot overflow. With 500
  // experience and 10 runs of 200, levelAfter receives 2500.
  const std::int64_t exp = hero.exp + std::int64_t{runs_} * copy_.reward_exp;
  get<Label>("shuzi02")->setString(std::to_string(levelAfter(hero.level, exp)));
}

SweepResultWindow::SweepResultWindow(const SweepResult& result, std::optional<int> newLevel)
    : BaseWindow("fuben", newLevel ? "checkpoint_guaji2" : "checkpoint_guaji2_2") {
  SetTitleText(say("扫荡奖励"));
  sound->playEffect(newLevel ? SOUND_BUILDING_FINISH : SOUND_STAR);
  // The label is touched only together with the layout chosen for a new level.
  if (newLevel) get<Label>("shengji")->setString(say("恭喜") + say("你升级到%d级", *newLevel));
  get<Label>("jingyan")->setString(say("获得经验 : %d", result.expr));
  get<Button>("anniu01")->AddListener([this] { ToClose(); });
  get<CustomTableView>("daoju01")->AddCell(
      {.total = static_cast<int>(result.reward_list.size()),
       .update = [rewards = result.reward_list](Node& cell, int index,
                                                auto&) { showWon(cell, rewards[index]); },
       .direction = TableView::Direction::horizontal});
}
