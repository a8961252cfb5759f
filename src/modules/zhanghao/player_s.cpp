#include "modules/zhanghao/player_s.h"

#include "config/events.h"
#include "modules/juese/juese_s.h"
#include "modules/lingdi/lingdi_s.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "proxy/serviceproxy.h"

PlayerService::PlayerService() {
  accept<pb::player::Update>([this](const auto& snapshot) { Update(snapshot); });
}

void PlayerService::Update(const pb::player::Update& snapshot) {
  serviceProxy->NoListen(*roleService);
  if (snapshot.has_role()) roleService->Update(snapshot.role());
  if (snapshot.has_manor()) manorService->Update(snapshot.manor());
  notify(Event::EVENT_ACOUNT_JUDEGE_ISFIRST, "");
  notify(Event::EVENT_ALL_DATA_READY_INIT, "once");
}
