/*
 * Asks the player before a card that is on duty gets a new one, and clears a card's places in the
 * hero's record.
 */
#include "modules/yongbing/shared/cardduty.h"

#include "config/zorder.h"
#include "modules/juese/juese_m.h"
#include "proxy/uimanager.h"

void confirmNewDuty(int uid, const std::function<void()>& go) {
  const bool inTeam = uid == roleModel->GetMercenaryFirst() || uid == roleModel->GetMercenarySecond();
  if (!inTeam && uid != roleModel->GetDefenceMercenary()) return go();
  const std::string duty = inTeam ? say("上阵") : say("派遣");
  showDialog(ZORDER_DEFENCE_WINDOW,
             {.content = say("佣兵正在%s中，是否取消%s?", duty, duty), .func = [go](int) { go(); }});
}

// Each place is checked by itself, so a card that holds none changes nothing.
void relieveOfDuty(int uid) {
  if (uid == roleModel->GetMercenaryFirst()) roleModel->SetMercenaryFirst();
  if (uid == roleModel->GetMercenarySecond()) roleModel->SetMercenarySecond();
  if (uid == roleModel->GetDefenceMercenary()) roleModel->SetDefenceMercenary();
}
