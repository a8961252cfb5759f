#include "modules/fuben/shared/deployinfo.h"

#include "config/kinds.h"
#include "config/zorder.h"
#include "data/hero.h"
#include "formula/share.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/juese/juese_m.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "valueobject/mercenary.h"

namespace {

constexpr float kPortraitSide = 78, kSkillSide = 56;

std::string whole(double value) { return std::to_string(static_cast<std::int64_t>(value)); }

void showCost(Node& window, double cost, int team) {
  window.get<ResourceCount>("ziyuan01")->ChangeIcon("ui_coins.png");
  window.get<ResourceCount>("ziyuan01")->setString(whole(cost));
  for (const char* name : {"feiyong", "ziyuan01"})
    window.get<Node>(name)->setVisible(team == TYPE_COYP_PLUNDER);
}

class SpiritInfo : public BaseWindow {
 public:
  SpiritInfo(const Vo_Jingling_Class& spirit, int team) : BaseWindow("lueduo", "plunder_elves") {
    showIcon(*get<Sprite>("role"), spirit.GetIconName(), kPortraitSide);
    get<Label>("xingxing")->setString(whole(spirit.level));
    get<Label>("mingzi")->setString(say(spirit.row->name));
    get<Label>("shuoming")->setString(spirit.GetDescAll());
    get<Label>("shuxing01.shuxing")->setString(say("攻速"));
    get<Label>("shuxing01.shuzhi")->setString(zarn::format("%s", spirit.row->attack_rate));
    get<Label>("shuxing02.shuxing")->setString(say("伤害"));
    get<Label>("shuxing02.shuzhi")->setString(whole(spirit.GetAttackValue()));
    showCost(*this, spirit.GetDeployCost(), team);
  }
};

class MercenaryInfo : public BaseWindow {
 public:
  MercenaryInfo(const Mercenary& mercenary, int team) : BaseWindow("lueduo", "plunder_role") {
    SetClose(false);
    showIcon(*get<Sprite>("touxiang"), mercenary.GetNormalIconHeadName(), kPortraitSide);
    get<Label>("mingzi")->setString(zarn::format("Lv.%d %s", mercenary.level, say(mercenary.row->name)));
    get<StarShow>("star1")->SetNum(mercenary.star);
    get<Label>("zhanli")->setString(whole(mercenary.power));
    showExperience(mercenary.exp, std::max(1, mercenary.GetMaxExp()));
    showAttributes(mercenary);
    if (!mercenary.skills.empty())
      showIcon(*get<Sprite>("jineng"), IconManager::GetSkillImg(mercenary.skills.rbegin()->second.row->icon),
               kSkillSide);
    showCost(*this, mercenary.GetDeployCost(), team);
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
    for (int number = 2; const auto& [caption, icon, value] : rows) {
      const auto row = get<Node>(zarn::format("subpane%d", number++));
      setDisplayFrame(*row->get<Sprite>("m_commonSprite0"), icon);
      row->get<Label>("strokelabel1")->setString(caption);
      row->get<Label>("strokelabel2")->setString(whole(value));
    }
  }
};

}  // namespace

void showSpiritInfo(int id, int team) {
  const auto& spirits = roleModel->GetCurrentRole().spirits;
  if (spirits.contains(id)) openWindow<SpiritInfo>(ZORDER_DEFENCE_WINDOW, spirits.at(id), team);
}

void showMercenaryInfo(const Mercenary& mercenary, int team) {
  openWindow<MercenaryInfo>(ZORDER_DEFENCE_WINDOW, mercenary, team);
}
