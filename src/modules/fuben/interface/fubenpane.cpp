/*
 * Shows one copy and starts what the player can do with it: fight, sweep, buy challenges or look
 * at the star conditions. The kind of copy picks the layout, and every later step touches just the
 * elements meant for that kind. The constructor fills in the fixed facts, while refresh() sets
 * those that change with the model. Actions that depend on the server's answer about the copy go
 * through whenSelected, which fetches it first if it is not there yet.
 */
#include "modules/fuben/interface/fubenpane.h"

#include "config/zorder.h"
#include "modules/fuben/events.h"
#include "modules/fuben/fuben_m.h"
#include "modules/fuben/fuben_s.h"
#include "modules/fuben/interface/copypopups.h"
#include "modules/fuben/interface/droplist.h"
#include "modules/fuben/shared/deploybar.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/juese/juese_m.h"
#include "modules/shijieditu/shijieditu_m.h"
#include "proxy/callserver.h"
#include "proxy/uimanager.h"

namespace {

constexpr int kStars = 3;
constexpr Point kFirstSlot{150, 30};  // the tutorial adds this to what it is told of a slot

const char* layoutOf(int kind) {
  return kind == TYPE_MAP_NORMAL   ? "checkpoint_common"
         : kind == TYPE_MAP_REWARD ? "checkpoint_jiangli"
                                   : "checkpoint_common3";
}

// Empty when a sweep is possible.
std::string whyNoSweep(const Vo_Fuben_Class& copy) {
  // Returns the first reason that applies. Normal copies are held back by energy alone.
  const auto& hero = roleModel->GetCurrentRole();
  const bool isNormal = copy.row->copy_type == TYPE_MAP_NORMAL;
  if (!isNormal && copy.star < kStars) return say("三星通关才能扫荡");
  if (copy.row->energy_cost > hero.energy) return say("体力不足");
  // Running out of challenges stops only heroes with vip 0 at this point.
  if (!isNormal && hero.vip == 0 && copyModel->GetChallengeTimes() <= 0) return say("挑战次数达到上限");
  return {};
}

}  // namespace

CopyWindow::CopyWindow(const Vo_Fuben_Class& copy)
    : BaseWindow("fuben", layoutOf(copy.row->copy_type)), copy_(copy) {
  const auto& row = *copy.row;
  setTag(TAG_COPYPANE);
  const std::string name = say(row.name);
  SetTitleText(kind() == TYPE_MAP_NORMAL ? zarn::format("Lv.%d%s", row.open_level, name) : name);
  get<Label>("shuoming")->setString(kind() == TYPE_MAP_REWARD ? name : say(row.desc));
  get<Label>("tilishuzi")->setString(std::to_string(row.energy_cost));
  const auto emblem = get<Button>("guankaicon");
  emblem->SetPicture(WorldmapModel::GetCopyIcon(row.id));
  showDrops(*get<Node>("zipane"), row.id, "daojuicon", "mingzi");
  // Only the id is dispatched; the window does not start the fight itself.
  get<Button>("zhandou")->AddListener([this] { Dispatch(Event::EVENT_COPY_CLICK, {copy_.copy_id}); });

  // Reward copies show their gains instead of stars, sweep button and team, so bar_ stays empty
  // for them.
  if (kind() == TYPE_MAP_REWARD) {
    get<Label>("jingyan")->setString(std::to_string(row.reward_exp));
    get<Label>("junggong")->setString(std::to_string(row.reward_point));
  } else {
    showStarsAndTeam();
  }
  refresh();
}

void CopyWindow::showStarsAndTeam() {
  for (int star = 1; star <= kStars; ++star)
    get<Node>(zarn::format("star0%d", star))->setVisible(star <= copy_.star);
  addSparkle(*get<Node>("star02"));
  get<Button>("guankaicon")->AddListener([this] { whenSelected([this] { showStarConditions(copy_); }); });
  // One star is enough to show the sweep button. For a copy that is not normal, 1 or 2 stars still
  // lead to a message from whyNoSweep.
  get<Node>("guaji")->setVisible(copy_.star > 0);
  get<Node>("guajibg")->setVisible(copy_.star > 0);
  get<Button>("guaji")->AddListener([this] { whenSelected([this] { sweep(); }); });
  if (kind() != TYPE_MAP_NORMAL)
    get<Button>("zengjia")->AddListener([this] {
      // The offer derives its price from the number bought, so the selection has to be known
      // first.
      if (!awaitOrder<pb::copy::buyChallengeTimes>()) whenSelected([this] { offerChallenge(kind()); });
    });

  bar_ = std::make_shared<DeployBar>(TYPE_COPY_NORMAL);
  bar_->setPosition(kFirstSlot);
  containLayer->addChild(bar_);
}

// Until the server has told of the copy, the full limit from its row stands in for the remaining
// challenges.
int CopyWindow::challenges() const {
  return copyModel->GetSelection() ? copyModel->GetChallengeTimes() : copy_.row->times_limit;
}

void CopyWindow::refresh() {
  // Normal copies have no challenge counter to update, so just the sweep button follows its
  // function switch.
  if (kind() == TYPE_MAP_NORMAL)
    return get<Button>("guaji")->setEnabled(funcModel->GetFuncSwitch(kSweepFunction));
  get<Label>("tzcishushuzi")->setString(std::to_string(challenges()));
  if (kind() != TYPE_MAP_REWARD) return;

  // Clock and fight button exclude each other: a wait of 2 shows the clock, a wait of 1 or less
  // the button, which is then enabled only if challenges are left.
  const int wait = copyModel->GetRewardCDTime();
  const auto clock = get<TimeShow>("lengqueshijian");
  clock->setVisible(wait > 1);
  clock->SetNum(wait);
  const auto fight = get<Button>("zhandou");
  fight->setVisible(wait <= 1);
  fight->setEnabled(challenges() > 0);
  fight->setGray(challenges() <= 0);
}

// What the server tells of the copy may still be on its way, or got lost.
void CopyWindow::whenSelected(const std::function<void()>& goOn) {
  if (copyModel->GetSelection()) return goOn();
  // goOn is captured by value, because the reference passed in may be gone when the reply arrives.
  const auto selected = [goOn](const auto&) {
    if (copyModel->GetSelection()) goOn();  // else it was about the copy that was open before
  };
  callServer<pb::copy::onSelect>(
      this, {.send = [id = copy_.copy_id] { copyService->select(id); }, .done = selected});
}

void CopyWindow::sweep() {
  // A refusal leaves the window open; otherwise it closes before the sweep window is asked for.
  if (const std::string why = whyNoSweep(copy_); !why.empty()) return uiManager->CreateMsg({why, MSG_WARM});
  CloseFrame();
  notify(Event::EVENT_COPY_SWEEP_SHOW, {copy_.copy_id});
}

std::optional<GuideComponentInfo> CopyWindow::GetDeployGrid(int slot) {
  // Reward copies have no bar and pass a null grid, so the result is tested before its container
  // is set.
  auto info = get_guide_component_info(bar_ ? bar_->GetDeployGrid(slot) : nullptr);
  if (info) info->container = containLayer;
  return info;
}
