/*
 * Shows one mercenary offered as a gift and lets the player claim it. The constructor draws the
 * offer from the limit_reward data and the button from the state it is given. After that only the
 * button changes: claim() marks the gift as claimed on a reply, or asks for the state again on
 * failure, and both ways end in showState().
 */
#include "modules/huodong/interface/limitgiftwindow.h"

#include "config/claims.h"
#include "data/activity.h"
#include "formula/wholepart.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/huodong/huodong_s.h"
#include "modules/huodong/interface/callactivity.h"
#include "modules/yongbing/shared/cardtips.h"
#include "native/hero.h"
#include "proxy/uimanager.h"
#include "util/descmanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "valueobject/yongbing_xin_vo.h"

static constexpr const char* kSkillSlots[] = {"jineng01", "jineng02", "jineng03", "jineng04"};
static constexpr float kHeadSide = 104, kSkillSide = 58, kFigureScale = 1.2F;

LimitGiftWindow::LimitGiftWindow(int able) : BaseWindow("huodong", "activity_shenjiyongbing") {
  const data::LimitReward& offer = data::limit_reward();
  get<Label>("rules")->setString(sayLines(offer.desc));
  // The id of the first reward is taken as the kind of mercenary. With no reward the figure and
  // card stay as the layout has them, while the rules and the button still work.
  if (!offer.reward.empty()) showMercenary(offer.reward.front().id);
  showState(able);
  get<TextButton>("anniu01")->AddListener([this] { claim(); });
}

void LimitGiftWindow::showMercenary(int kind) {
  const Vo_YongbingXin_Class card(kind);
  get<Label>("hadisi")->setString(say(card.row->name));
  get<Label>("zhanli")->setString(say("战力 %s", wholePart(card.power)));
  showIcon(*get<Sprite>("m_sprite1"), card.GetBigHeadIcon(), kHeadSide);
  setSpriteFrame(*get<Sprite>("m_image1"), IconManager::GetCardSmallBgViaQuality(card.row->quality));
  if (const auto figure = uiManager->CreateBeastShow(kind, kFigureScale)) {
    // The negative x scale mirrors the figure, and reading both scales back keeps its size.
    figure->setScale(-figure->getScaleX(), figure->getScaleY());
    get<Node>("feet")->addChild(figure);
  }

  const std::vector<int>& skills = card.row->skills;
  // Runs over the slots, not the skills: with two skills the last two slots are hidden, and a
  // fifth skill would not be shown.
  for (std::size_t i = 0; i < std::size(kSkillSlots); ++i) {
    const auto slot = get<Node>(kSkillSlots[i]);
    slot->setVisible(i < skills.size());
    if (i >= skills.size()) continue;
    showIcon(*slot->get<Sprite>("m_commonSprite0"), IconManager::GetSkillImg(skills[i]), kSkillSide);
    setDisplayFrame(*slot->get<Sprite>("m_commonSprite1"), IconManager::GetSkillNameImg(skills[i]));
    slot->get<Button>("annniu01")->AddListener([skill = skills[i]] { showMercenarySkill(skill); });
  }
}

// Any state but claimable disables the button; one that is not claimed either keeps the text for
// claiming.
void LimitGiftWindow::showState(int able) {
  const auto button = get<TextButton>("anniu01");
  button->setString(able == claim_state::claimed ? say("已领取") : say("领取"));
  button->setEnabled(able == claim_state::claimable);
}

void LimitGiftWindow::claim() {
  const auto claimed = [this](const auto&) { showState(claim_state::claimed); };
  // Goes in the place that claim() in weekwindows.cpp names `failed`, so the button then shows
  // what the server says.
  const auto refresh = [this] {
    callActivity<pb::activity::OnGetLimitRewardStatus>(
        *this, [] { activityService->GetLimitRewardStatus(); },
        [this](const auto& reply) { showState(reply.able()); });
  };
  callActivity<pb::activity::OnAcceptLimitReward>(
      *this, [] { activityService->AcceptLimitReward(); }, claimed, {}, refresh, data::limit_reward().reward);
}
