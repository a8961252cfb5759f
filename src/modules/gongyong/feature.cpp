#include "modules/gongyong/shared/tip_mgr.h"
#include "proxy/uimanager.h"

// What the tip_func of a reward view opens.
void makeGongyong(Owner&) {
  uiManager->showTip = [](const RewardView& view) {
    if (view.type == "equip") tip_mgr::show_equip_tip(view.id, view.quality, view.prefix);
    if (view.type == "gem") tip_mgr::show_gem_tip(view.id);
    if (view.type == "mercenary") tip_mgr::show_mercenary_tip(view.id);
  };
}
