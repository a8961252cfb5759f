/*
 * Passes each part of the server's snapshot to the service or model that keeps it. A part that is
 * absent from the message leaves its keeper as it was. The closing events come after all parts,
 * because LoginController::endLogin() reads the hero from the filled model.
 */
#include "modules/zhanghao/player_s.h"

#include "config/events.h"
#include "data/hero.h"
#include "modules/juese/juese_s.h"
#include "modules/juexing/juexing_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lingdi/lingdi_s.h"
#include "modules/lueduo/lueduo_m.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "modules/zhanghao/zhanghao_s.h"
#include "proxy/serviceproxy.h"
#include "zarn/say.h"

PlayerService::PlayerService() {
  accept<pb::player::Update>([this](const auto& snapshot) { Update(snapshot); });
}

void PlayerService::Update(const pb::player::Update& snapshot) {
  serviceProxy->NoListen(*roleService);
  // During a login an unknown hero ends the update here: nothing is stored and neither closing
  // event is sent.
  if (accountModel->GetIsInLogin() && !data::hero_base().find(snapshot.role().hero().id()))
    return accountService->ShowSuspended(say("角色数据异常，请重新登录"));
  if (snapshot.has_role()) roleService->Update(snapshot.role());
  if (snapshot.has_manor()) manorService->Update(snapshot.manor());
  if (snapshot.has_plunder()) {
    plunderModel->SetPlunderInfo(snapshot.plunder());
    if (plunderModel->CheckPlunderRemain()) notify(Event::EVENT_MANOR_START_PLUNDERED_CD);
  }
  if (snapshot.has_giant()) {
    giantModel->UpdateGiant(snapshot.giant());
    notify(Event::EVENT_GIANT_UPDATE);
  }
  // This one has to precede the next: for a new player endLogin() clears the login flag, and
  // enterGame() then returns at once.
  notify(Event::EVENT_ACOUNT_JUDEGE_ISFIRST);
  notify(Event::EVENT_ALL_DATA_READY_INIT);
}
