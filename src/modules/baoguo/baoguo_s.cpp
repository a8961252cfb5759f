/*
 * Asks the server for the guard beasts and passes each reply on as an event, keeping nothing
 * itself. Both requests are plain questions, so a repeated one is sent again.
 */
#include "modules/baoguo/baoguo_s.h"

#include <reslist.pb.h>

#include "modules/baoguo/events.h"
#include "zarn/facade.h"

ReslistService::ReslistService() {
  accept<pb::reslist::onGetBeastList>(
      [](const auto& reply) { notify(Event::EVENT_RESLIST_BEASTLIST, reply); });
  accept<pb::reslist::onGetBeastInfo>(
      [](const auto& reply) { notify(Event::EVENT_RESLIST_BEASTINFO, reply); });
}

void ReslistService::getBeastList() { request(pb::reslist::getBeastList()); }

void ReslistService::getBeastInfo(int beast_id) {
  pb::reslist::getBeastInfo query;
  query.set_beast_id(beast_id);
  request(query);
}
