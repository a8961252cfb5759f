/*
 * Sends the requests for a player's hero or fortress and passes the replies on. A hero goes
 * through the model to the character screen, while a fortress goes out directly as an event.
 */
#include "modules/qitajuese/xinxi_s.h"

#include "modules/juese/events.h"
#include "modules/qitajuese/xinxi_m.h"
#include "proxy/serviceproxy.h"
#include "zarn/facade.h"

static constexpr int kWatchKey = 10, kWatchSeconds = 3;

ViewService::ViewService() {
  accept<pb::view::onSearch>([this](const auto& reply) {
    // A reply for which NoListen finds no watch is dropped before it can change the model.
    if (!serviceProxy->NoListen(*this, kWatchKey)) return;
    viewModel->Update(reply);
    const auto hero = viewModel->GetCurrentRole();
    if (hero->row) notify(Event::EVENT_ROLE_SHOW, {.roletype = RoleShow::kViewed, .hero = hero});
  });
  accept<pb::view::onFindPlunderInfo>(
      [](const auto& reply) { notify(Event::EVENT_ON_VIEWR_DEFENCE, reply); });
}

void ViewService::search(int other_id) {
  pb::view::search search;
  search.set_other_id(other_id);
  request(search);
  serviceProxy->Listen(*this, kWatchKey, {.needError = true, .delay_t = kWatchSeconds});
}

void ViewService::findPlunderInfo(const FortressVisit& visit) {
  pb::view::findPlunderInfo find;
  find.set_roleid(visit.roleId);
  // The index is left unset, not sent as 0, when the visit does not come from a mail.
  if (visit.index) find.set_index(*visit.index);
  request(find);
}
