/*
 * Sends the bag's requests and writes the server's replies into the bag model. The model is
 * written before EVENT_BAG_CHANGE goes out, so listeners read the new counts.
 */
#include "modules/beibao/beibao_s.h"

#include "config/status.h"
#include "modules/beibao/beibao_m.h"
#include "modules/beibao/events.h"

static void onUse(const pb::bag::OnUse& reply) {
  if (reply.retcode() != status::SUCCESS) return notify(Event::EVENT_EQUIP_USEPROP_FAILED);
  const pb::bag::Prop& left = reply.item();
  // The reply tells what is left, so the old count must be read before the update: 10 held and 7
  // left make 3 used.
  const std::int64_t used = bagModel->GetPropNum(left.id()) - left.num();
  bagModel->UpdateProp(left.id(), left.num());
  notify(Event::EVENT_BAG_CHANGE);
  notify(Event::EVENT_EQUIP_USEPROP_SUCCESS, {left.id(), used});
}

BagService::BagService() {
  accept<pb::bag::OnGet>([](const auto& reply) {
    bagModel->SetPropList(reply);
    notify(Event::EVENT_BAG_CHANGE);
  });
  accept<pb::bag::OnUse>(onUse);
  accept<pb::bag::Update>([](const auto& push) {
    // These numbers replace the counts, and props that the push doesn't name keep theirs.
    for (const auto& item : push.items()) bagModel->UpdateProp(item.id(), item.num());
    notify(Event::EVENT_BAG_CHANGE);
  });
}

void BagService::reqPropList() { request(pb::bag::Get()); }

void BagService::reqUseProp(int prop_id, int use_num) {
  pb::bag::Use use;
  use.set_prop_id(prop_id);
  use.set_use_num(use_num);
  requestInTurn<pb::bag::OnUse>(use, [this] { reqPropList(); });
}
