/*
 * Fills the window with the star rewards of a chapter, sends a claim for a tapped row, and words
 * the server's answer. Claiming has two separate halves: the row's listener just sends the id of
 * the reward, and `tellClaim` later receives the code of the reply. As that function uses nothing
 * of the window, it also works after the window has closed. `refresh` reads the model again and
 * rewrites the rows.
 */
#include "modules/shijieditu/interface/shijieditu_evaluatereward.h"

#include "config/codes.h"
#include "config/sounds.h"
#include "modules/fuben/fuben_m.h"
#include "modules/fuben/fuben_s.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/shijieditu/shared/chapterguide.h"
#include "proxy/callserver.h"
#include "proxy/guide.h"
#include "proxy/uimanager.h"
#include "util/sound.h"

namespace {

constexpr int kTiers = 3, kCells = 2;
constexpr float kIconSide = 46;

bool isDiamonds(const data::Reward& reward) { return reward.type == "gold"; }

void showTier(Node& row, const StarRewardTier& tier) {
  row.get<Label>("star")->setString(std::to_string(tier.data->need_stars));
  row.get<Node>("m_commonSprite0")->setVisible(tier.state == StarRewardTier::claimed);
  row.get<Node>("m_commonSprite1")->setVisible(tier.state == StarRewardTier::ready);
  row.get<Node>("m_commonSprite2")->setVisible(tier.state == StarRewardTier::outOfReach);
  // Places count from 1, and `data::nth` gives null past the end. A tier with one reward fills
  // `daoju01` and hides `daoju02`.
  for (int place = 1; place <= kCells; ++place) {
    const auto cell = row.get<Node>(zarn::format("daoju0%d", place));
    const data::Reward* reward = data::nth(tier.data->reward, place);
    cell->setVisible(reward != nullptr);
    if (!reward) continue;
    showIcon(*cell->get<Sprite>("m_commonSprite1"), uiManager->CreateRewardInfo(*reward).icon, kIconSide);
    cell->get<Label>("mingc")->setString((isDiamonds(*reward) ? say("钻石+") : say("觉醒碎片x")) +
                                         std::to_string(reward->cnt));
  }
}

void reportToGuide(const char* step) { reportGuide(GEvent::GEVENT_OPEN_VIEW, {step}); }

}  // namespace

StarRewardWindow::StarRewardWindow(int chapter)
    : BaseWindow("shijieditu", "checkpoint_pingjia"), chapter_(chapter) {
  SetTitleVis(true);
  AddListenerCLose([] { reportToGuide("OP_GEVENT_COPY_EVALUATE_BACK"); });
  get<Label>("zhangjie")->setString(say(data::chapter().find(chapter)->name));
  get<Label>("zongshu")->setString(std::to_string(copyModel->GetChapterCopyStar(chapter)));
  get<Button>("anniu")->AddListener([this] {
    ToClose();
    showChapterGuide(chapter_);
  });
  refresh();
}

// The rows stay hidden until the server has said what is claimed.
void StarRewardWindow::refresh() {
  const auto tiers = copyModel->GetReward_ID(chapter_);
  for (int number = 1; number <= kTiers; ++number) {
    const StarRewardTier* tier = data::nth(tiers, number);
    // A chapter with fewer than three tiers leaves its last rows hidden.
    row(number)->setVisible(tier != nullptr);
    if (!tier) continue;
    showTier(*row(number), *tier);
    // Number and id are copied into the listener, since `tier` points into the local list, which
    // ends with this call.
    row(number)->get<Button>("anniu01")->AddListener([number, id = tier->data->id] {
      if (number == 1) reportToGuide("OP_GEVENT_COPY_EVALUATE_REWARD1");
      copyService->GetStarReward(id);
    });
  }
}

void tellClaim(int retcode) {
  // The refusals are tested before the code is looked up as a reward.
  if (retcode == star_reward_code::claimedBefore) return uiManager->CreateAlert({say("已经领取了该奖励")});
  if (retcode == star_reward_code::tooFewStars) return uiManager->CreateAlert({say("星星数不足")});
  // On success the code is the id of the claimed reward, which tells what to announce. One that is
  // neither a known refusal nor an id in the table is shown as a failure.
  const auto* claimed = data::star_reward().find(retcode);
  if (!claimed) return toastFailure(retcode);
  sound->playEffect(SOUND_STAR);
  for (const auto& reward : claimed->reward) {
    uiManager->CreateMsg(isDiamonds(reward) ? Toast{say("钻石 +%d", reward.cnt), MSG_GOLD}
                                            : Toast{say("觉醒碎片 +%d", reward.cnt)});
  }
}

std::shared_ptr<Node> StarRewardWindow::row(int tier) const {
  return find(zarn::format("tiaojian0%d", tier));
}
