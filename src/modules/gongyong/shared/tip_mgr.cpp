/*
 * Forwards each request for a tip to the module that shows it.
 */
#include "modules/gongyong/shared/tip_mgr.h"

#include "modules/baoguo/shared/gemtips.h"
#include "modules/yongbing/shared/cardinfo.h"
#include "modules/zhuangbei/shared/zhuangbei_tips.h"
#include "valueobject/zhuangbei_vo.h"

namespace tip_mgr {

void show_mercenary_tip(int id) { showCardKind(id, ZORDER_MAIN_DAILOG); }

void show_equip_tip(int id, int quality, int prefix) {
  // The tips take an equipment object, so one is built here from the three values.
  zhuangbei_tips::ShowTips(Vo_Zhuangbei_Class(id, quality, prefix));
}

void show_gem_tip(int id) { ShowGemTips(id); }

}  // namespace tip_mgr
