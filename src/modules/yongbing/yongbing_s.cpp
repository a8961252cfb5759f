/*
 * Sends the requests for the card list and for star-ups, and brings the replies into the model
 * before listeners hear of them. Each request is watched under its own key from sending until its
 * reply. A star-up asks for a new list both when its reply arrives and when it ends without one.
 */
#include "modules/yongbing/yongbing_s.h"

#include "modules/yongbing/yongbing_m.h"
#include "proxy/serviceproxy.h"

enum WatchKey { kListKey = 1, kStarUpKey = 2 };

MercenaryService::MercenaryService() {
  accept<pb::mercenary::onGetMercenaryList>([this](const auto& reply) {
    mercenaryModel->SetMercenaryList(reply);
    notify(Event::EVENT_MERCENARY_ON_GET_LIST, reply);
    serviceProxy->NoListen(*this, kListKey);
  });
  accept<pb::mercenary::onUpStar>([this](const auto& reply) {
    serviceProxy->NoListen(*this, kStarUpKey);
    getMercenaryList();
    // The model must have the new card before the event goes out, because the controller reads
    // star and experience from there to word its toast.
    if (reply.code() == kStarUpDone) mercenaryModel->UpdateMercenaryList(reply.mercenary());
    notify(Event::EVENT_MERCENARY_ON_UPGRADE, reply);
  });
}

void MercenaryService::getMercenaryList() {
  request(pb::mercenary::getMercenaryList());
  serviceProxy->Listen(*this, kListKey);
}

void MercenaryService::upStar(int uid, const std::vector<int>& materials) {
  pb::mercenary::upStar starUp;
  starUp.set_id(uid);
  starUp.mutable_material_id()->Add(materials.begin(), materials.end());
  // Without a reply only the list can tell whether the materials are used up.
  requestInTurn<pb::mercenary::onUpStar>(starUp, [this] {
    serviceProxy->NoListen(*this, kStarUpKey);
    getMercenaryList();
  });
  serviceProxy->Listen(*this, kStarUpKey);
}
