/*
 * Shows how a copy ended, in one of three windows that each hand the tap on their button to the
 * caller. ResultWindow fills the rewards and conditions first and then starts the stars, which
 * hold back its button. The window for a reward copy only fills a reward row, and the one for its
 * failure has nothing to fill. The texts for time spent and time allowed share splitTime.
 */
#include "modules/jiesuan/interface/resultwindow.h"

#include <algorithm>
#include <span>

#include "config/color.h"
#include "data/copy.h"
#include "modules/gongyong/shared/burst.h"
#include "modules/jiesuan/shared/rewardrow.h"
#include "modules/zhandou/zhandou_m.h"
#include "ui/textbutton.h"

namespace {

using namespace action;

constexpr int kMinute = 60, kHour = 3600;
constexpr double kFirstStar = 0.5, kAfterStars = 0.5;  // seconds
constexpr float kStarStartY = 120, kStarStartScale = 2.4F;
constexpr const char *kExploitIcon = "ui_icon_props_503.png", *kExpIcon = "ui_icon_props_jingyan.png";

// In the order in which they are won.
constexpr struct {
  const char* name;
  float fromX;
} kStars[] = {
    {"jieguo01.m_commonSprite3", 10}, {"jieguo01.m_commonSprite1", 208}, {"jieguo01.m_commonSprite2", 406}};

// The two largest units of a minute or more; a second unit of 0 is left out.
std::pair<std::string, std::string> splitTime(int seconds) {
  // 125 seconds give 2 minutes and 5 seconds; 120 give 2 minutes and an empty second part.
  if (seconds < kHour)
    return {say("%d分", seconds / kMinute), seconds % kMinute ? say("%d秒", seconds % kMinute) : ""};
  // Seconds are dropped from an hour on: 3725 % 3600 = 125, and 125 / 60 = 2, so 3725 seconds give
  // 1 hour and 2 minutes.
  const int minutes = seconds % kHour / kMinute;
  return {say("%d时", seconds / kHour), minutes ? say("%d分", minutes) : ""};
}

std::vector<RewardLine> rewardsOf(const pb::copy::onUpdateResult& result) {
  std::vector<RewardLine> rewards{{kExploitIcon, say("军功+") + std::to_string(result.military_exploit())},
                                  {kExpIcon, say("经验 +%d", result.exp())}};
  const int taken = fightModel->GetRequiredResource() * fightModel->GetRandomResourceCount();
  const std::string type = fightModel->GetRandomResourceType();
  // The type can match only one of these two lines, so the list never outgrows the three cells of
  // the row.
  if (taken > 0 && type == "silver") rewards.push_back({"ui_icon_props_103.png", say("金币 +%d", taken)});
  if (taken > 0 && type == "jewel") rewards.push_back({"ui_icon_props_106.png", say("圣石 +%d", taken)});
  return rewards;
}

}  // namespace

ResultWindow::ResultWindow(const pb::copy::onUpdateResult& result, const std::function<void()>& onOk)
    : BaseWindow("zhandou", "checkpoint_results") {
  get<TextButton>("jieguo01.anniu01")->AddListener(onOk);
  get<Label>("jieguo01.shijian")->setString(passTimeText(result.time()));
  get<Node>("jieguo01.m_commonSprite4")->runAction(forever(rotateBy(24, 360)));
  // The cells are named daoju01 to daoju03; the row adds the last digit.
  showRewardRow(*get<Node>("jieguo01"), "daoju0", rewardsOf(result));
  showConditions(result);
  // The result lists the numbers of the conditions that were met, so its size is the number of
  // stars. The cap keeps first(stars) within kStars.
  playStarAnimation(std::min(result.difficult_size(), static_cast<int>(std::size(kStars))));
}

std::string ResultWindow::passTimeText(int seconds) {
  if (seconds < kMinute) return say("通关时间: %d秒", seconds);
  const auto [large, small] = splitTime(seconds);
  return say("通关时间: %s%s", large, small);
}

std::string ResultWindow::timeConditionText(int seconds) {
  if (seconds < kMinute) return say("通关时间少于%d", seconds);
  const auto [large, small] = splitTime(seconds);
  return say("通关时间少于%s%s", large, small);
}

void ResultWindow::showConditions(const pb::copy::onUpdateResult& result) {
  // A copy that is not in the table still gets its three texts, with 0 as the limits.
  const data::CopyRow* copy = data::copy_config().find(result.copy_id());
  int condition = 0;
  // The order of the texts is the numbering that the result uses: 1 for passing, 2 for the time, 3
  // for the health left.
  for (const std::string& text : {say("副本通关"), timeConditionText(copy ? copy->pass_time : 0),
                                  say("血量高于%.2f%%", copy ? copy->pass_hp : 0)}) {
    const auto row = get<Node>("jieguo01.tiaojian0" + std::to_string(++condition));
    row->get<Label>("tiaojian")->setString(text);
    // A condition that was met keeps the look of the layout; the others are greyed and lose their
    // mark.
    if (std::ranges::count(result.difficult(), condition) > 0) continue;
    row->get<Node>("m_commonSprite0")->setGray(true);
    row->get<Node>("m_commonSprite2")->setVisible(false);
    row->get<Label>("tiaojian")->setColor(config_color_grey3);
  }
}

void ResultWindow::playStarAnimation(int stars) {
  for (const auto& star : kStars) {
    get<Node>(star.name)->setVisible(false);
    get<Node>(star.name)->setZ(2);
  }
  // Must come before the button is hidden below, because without stars no step would show it
  // again.
  if (stars == 0) return;
  // Three stars take 0.5 + 3 * kStarFall + 0.5 seconds until the button shows; a single star skips
  // the closing pause.
  std::vector<Action> steps{wait(kFirstStar)};
  for (const auto& star : std::span(kStars).first(stars)) {
    steps.push_back(call([this, star] {
      dropStar(*get<Node>(star.name), {star.fromX, kStarStartY}, kStarStartScale);
    }));
    steps.push_back(wait(kStarFall));
  }
  if (stars > 1) steps.push_back(wait(kAfterStars));
  // Held weakly, so that the stored action does not keep the button alive.
  const Weak<Node> button = get<Node>("jieguo01.anniu01");
  button->setVisible(false);
  steps.push_back(call([button] { button->setVisible(true); }));
  runAction(sequence(std::move(steps)));
}

RewardCopyResult::RewardCopyResult(const pb::copy::onUpdateResult& result, const std::function<void()>& onOk)
    : BaseWindow("zhandou", "checkpoint_results3") {
  get<TextButton>("textbutton1")->AddListener(onOk);
  // Two rewards for three cells: showRewardRow hides the third and centres the others.
  showRewardRow(*this, "subpane",
                {{kExploitIcon, say("军功+ %d", result.military_exploit())},
                 {kExpIcon, say("经验+ %d", result.exp())}});
}

RewardCopyFailure::RewardCopyFailure(const std::function<void()>& onOk)
    : BaseWindow("zhandou", "checkpoint_results2") {
  get<TextButton>("textbutton1")->AddListener(onOk);
}
