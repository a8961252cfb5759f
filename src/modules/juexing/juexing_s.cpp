/*
 * Passes the server's giant info to the model and sends the requests about upgrades, conditions
 * and the giant form.
 */
#include "modules/juexing/juexing_s.h"

#include <giant.pb.h>

#include "modules/juexing/juexing_m.h"

GiantService::GiantService() {
  accept<pb::giant::Info>([](const auto& info) { giantModel->UpdateGiant(info); });
  accept<pb::giant::onCondition>();
}

void GiantService::Upgrade() { requestInTurn(pb::giant::Upgrade()); }

void GiantService::Transformers() { request(pb::giant::Transformers()); }

void GiantService::TransformersEnd() {
  pb::giant::TransformersEnd end;
  // Read from the model, so the battle's energy has to be stored there first.
  end.set_energy(giantModel->GetGiantEnergy());
  request(end);
}

void GiantService::Condition() { request(pb::giant::Condition()); }
