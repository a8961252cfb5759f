/*
 * Opens the window that describes a spirit and fills in the deploy cost for windows that have the
 * same cost widgets. showSpiritInfo looks the spirit up in the current role, and the window copies
 * its values into labels once, while it is built. An id the hero doesn't have opens nothing.
 */
#include "modules/fuben/shared/deployinfo.h"

#include "config/kinds.h"
#include "config/zorder.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/juese/juese_m.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"

namespace {

constexpr float kPortraitSide = 78;

// Cuts off the fraction and doesn't round: 12.9 becomes 12.
std::string whole(double value) { return std::to_string(static_cast<std::int64_t>(value)); }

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
    showDeployCost(*this, spirit.GetDeployCost(), team);
  }
};

}  // namespace

void showDeployCost(Node& window, double cost, int team) {
  window.get<ResourceCount>("ziyuan01")->ChangeIcon("ui_coins.png");
  window.get<ResourceCount>("ziyuan01")->setString(whole(cost));
  // The caption and the amount are hidden together. The amount is written for both teams, but only
  // the raid team sees it.
  for (const char* name : {"feiyong", "ziyuan01"})
    window.get<Node>(name)->setVisible(team == TYPE_COYP_PLUNDER);
}

void showSpiritInfo(int id, int team) {
  const auto& spirits = roleModel->GetCurrentRole().spirits;
  if (spirits.contains(id)) openWindow<SpiritInfo>(ZORDER_DEFENCE_WINDOW, spirits.at(id), team);
}
