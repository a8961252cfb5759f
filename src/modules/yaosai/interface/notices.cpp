/*
 * Each notice hands its text and the caption of its single button to show(), which opens the
 * dialog at one common z-order; nothing is returned to the caller.
 */
#include "modules/yaosai/interface/notices.h"

#include "config/zorder.h"
#include "proxy/uimanager.h"

namespace fortress_notice {

// A notice gets 320 unless it passes a width, as two do with 350.
static void show(const std::string& text, const std::string& button, float width = 320) {
  showDialog(ZORDER_DEFENCE_WINDOW, {.content = text, .onetext = button, .width = width});
}

void SpaceNotEnoughDialog() { show(say("该屏幕空间不足"), say("取消")); }
void CastleLevelLimitDlg() { show(say("设施等级不能超过城堡等级"), say("取消")); }
void ActionPointNotEnoughDlg() { show(say("行动力不足，无法部署"), say("取消")); }
void BrickLimitDlg(int limit) { show(say("单个屏幕只能摆放5个", limit), say("取消")); }
void MaxLevelDialog() { show(say("设施等级已达到最高等级"), say("确定"), 350); }
void DirectUpgradeDialog() { show(say("行动力不足提示"), say("确定"), 350); }
void ExpandDialog() { show(say("要塞空间已拓展"), say("确定")); }

}  // namespace fortress_notice
