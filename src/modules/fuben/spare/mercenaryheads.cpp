/*
 * Offers the mercenaries who can still join a team and describes a single one in a window.
 * pickMercenary filters and sorts the cards from mercenaryModel, turns them into candidates with a
 * name, portrait, stars and cost, and leaves the choice to pickHead. MercenaryInfo fills its
 * widgets once, in its constructor, and shares the cost display with the spirit window through
 * showDeployCost.
 */
#include "modules/fuben/spare/mercenaryheads.h"

#include <algorithm>

#include "config/kinds.h"
#include "config/zorder.h"
#include "data/hero.h"
#include "formula/share.h"
#include "modules/fuben/events.h"
#include "modules/fuben/shared/deployinfo.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/juese/juese_m.h"
#include "modules/yongbing/yongbing_m.h"
#include "proxy/uimanager.h"
#include "ui/starshow.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

namespace {

constexpr float kPortraitSide = 78, kSkillSide = 56;

std::string whole(double value) { return std::to_string(static_cast<std::int64_t>(value)); }

class MercenaryInfo : public BaseWindow {
 public:
  MercenaryInfo(const Mercenary& mercenary, int team) : BaseWindow("lueduo", "plunder_role") {
    SetClose(false);
    showIcon(*get<Sprite>("touxiang"), mercenary.GetNormalIconHeadName(), kPortraitSide);
    get<Label>("mingzi")->setString(zarn::format("Lv.%d %s", mercenary.level, say(mercenary.row->name)));
    get<StarShow>("star1")->SetNum(mercenary.star);
    get<Label>("zhanli")->setString(whole(mercenary.power));
    // The lower bound keeps the divisor for the bar above zero. With a maximum of 0 and no
    // experience the label reads 0/1.
    showExperience(mercenary.exp, std::max(1, mercenary.GetMaxExp()));
    showAttributes(mercenary);
    // Shows the last entry of the skills. Without this test rbegin would be dereferenced on an
    // empty collection.
    if (!mercenary.skills.empty())
      showIcon(*get<Sprite>("jineng"), IconManager::GetSkillImg(mercenary.skills.rbegin()->second.row->icon),
               kSkillSide);
    showDeployCost(*this, mercenary.GetDeployCost(), team);
  }

 private:
  void showExperience(std::int64_t exp, int next) {
    get<Label>("subpane1.labelatlas1")->setString(zarn::format("%d/%d", exp, next));
    get<LoadingBar>("loadingbar1")->SetPercentage(shareOf(exp, next));
  }

  void showAttributes(const Mercenary& unit) {
    const std::tuple<std::string, const char*, double> rows[] = {
        {say("生命"), "ui_role_icon_life.png", unit.hp},
        {say("抗性"), "ui_role_icon_resistance.png", unit.resist},
        {say("普通攻击"), "ui_role_icon_attack.png", unit.normal_attack},
        {say("普通防御"), "ui_role_icon_defense.png", unit.normal_defence},
        {say("技能攻击"), "ui_role_icon_attack2.png", unit.skill_attack},
        {say("技能防御"), "ui_role_icon_defense2.png", unit.skill_defence}};
    // Counting starts at 2 because subpane1 holds the experience, so the six rows fill subpane2 to
    // subpane7. The order of the rows decides which pane each gets.
    for (int number = 2; const auto& [caption, icon, value] : rows) {
      const auto row = get<Node>(zarn::format("subpane%d", number++));
      setDisplayFrame(*row->get<Sprite>("m_commonSprite0"), icon);
      row->get<Label>("strokelabel1")->setString(caption);
      row->get<Label>("strokelabel2")->setString(whole(value));
    }
  }
};

}  // namespace

void pickMercenary(const DeployPick& pick) {
  std::vector<MercenaryCard> cards;
  for (const auto& [uid, card] : mercenaryModel->GetMercenaryList()) {
    // Both mercenary places are compared, so someone who stands in one can't be offered for the
    // other. Cards marked as material are left out too.
    const bool inTeam = uid == roleModel->GetPlayedCharacter(pick.team, POS_PLAYED_MERCENARY2) ||
                        uid == roleModel->GetPlayedCharacter(pick.team, POS_PLAYED_MERCENARY3);
    if (!inTeam && !card.is_material) cards.push_back(card);
  }
  // Lowest quality first. The stable sort keeps cards of equal quality in the order of the
  // mercenary list.
  std::ranges::stable_sort(cards, {}, &MercenaryCard::quality);

  std::vector<DeployCandidate> mercenaries;
  for (const MercenaryCard& card : cards) {
    const auto vo = MercenaryModel::CreateMercenaryVo(card);
    mercenaries.push_back(
        {card.id, say(vo->row->name), vo->GetNormalIconHeadName(), card.star, vo->GetDeployCost()});
  }
  pickHead(say("选择上阵佣兵"), std::move(mercenaries), pick);
}

void showMercenaryInfo(const Mercenary& mercenary, int team) {
  openWindow<MercenaryInfo>(ZORDER_DEFENCE_WINDOW, mercenary, team);
}
