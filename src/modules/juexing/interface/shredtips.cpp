/*
 * Opens the shared tips window on the name, picture and description of a shred, taken from the
 * giant_shred table.
 */
#include "modules/juexing/interface/shredtips.h"

#include "data/giant.h"
#include "modules/zhuangbei/shared/tipswindow.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "zarn/log.h"

void showShredTips(int shred) {
  const auto* row = data::giant_shred().find(shred);
  // Checked before openTips, so an unknown id is logged and opens no window.
  if (!row) return vellog("==>giant_shred is nil :", shred);
  const auto pane = openTips("zhuangbei_tips_rune")->get<Node>("baoshipeifang");
  pane->get<Node>("diaoluo")->setVisible(false);
  setDisplayFrame(*pane->get<Sprite>("m_commonSprite1"), IconManager::GetPropsIcon(shred));
  pane->get<Label>("biaoti")->setString(say(row->name));
  pane->get<Label>("shuxing")->setString(say(row->desc));
}
