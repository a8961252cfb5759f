/*
 * Two small windows that read copyModel when they open: one lists the three star conditions of a
 * copy, the other offers a further challenge and passes a confirmed purchase to copyService.
 */
#include "modules/fuben/interface/copypopups.h"

#include "config/rules.h"
#include "config/zorder.h"
#include "modules/fuben/fuben_m.h"
#include "modules/fuben/fuben_s.h"
#include "proxy/uimanager.h"
#include "util/timetext.h"

namespace {

class StarConditionsWindow : public BaseWindow {
 public:
  explicit StarConditionsWindow(const data::CopyRow& copy)
      : BaseWindow("fuben", "checkpoint_xingxingtiaojian") {
    const std::string conditions[] = {say("副本通关"), TimeToStr(copy.pass_time) + say("钟内完成"),
                                      say("血量高于%.2f%%", copy.pass_hp)};
    const auto& known = copyModel->GetSelection();
    // Conditions are numbered from 1, as in the element names and in the stored set. Without a
    // selection no tick is shown.
    for (int number = 1; const auto& condition : conditions) {
      get<Label>(zarn::format("shuoming0%d", number))->setString(condition);
      get<Node>(zarn::format("wancheng0%d", number))->setVisible(known && known->conditions.contains(number));
      ++number;
    }
  }
};

class ChallengeOffer : public BaseWindow {
 public:
  explicit ChallengeOffer(int kind) : BaseWindow("fuben", "fight_challenge") {
    // The price rises by one step per purchase: with 2 already bought, the next costs 3 steps.
    // Both numbers are fixed when the window opens and captured by the button.
    const int bought = copyModel->GetBuyChallTime(), left = CopyModel::GetMaxBuy(kind) - bought;
    SetTitleVis(true);
    get<Label>("label2")->setString(std::to_string(kChallengePriceStep * (bought + 1)));
    get<Label>("label5")->setString(std::to_string(left));
    get<Button>("textbutton1")->AddListener([this, kind, bought, left] {
      if (copyModel->GetBuyChallTime() != bought) {  // the server has told another price since
        offerChallenge(kind);
        return CloseFrame();
      }
      // Reached only while the count is unchanged, so `left` still holds. At the limit the window
      // stays open.
      if (left <= 0) return uiManager->CreateMsg({say("购买次数为%s", 0)});
      copyService->buyChallengeTimes(kind);
      CloseFrame();
    });
  }
};

}  // namespace

void showStarConditions(const Vo_Fuben_Class& copy) {
  openWindow<StarConditionsWindow>(ZORDER_MANOR, *copy.row);
}

void offerChallenge(int kind) { openWindow<ChallengeOffer>(ZORDER_MANOR, kind); }
