/*
 * Turns the territory's actions into requests and passes the server's answers on to the rest of
 * the client. A push goes into manorModel and is then announced, while the replies to gathering
 * become events that carry the amount added. Requests about a building, tech or star gain are all
 * filled from a ManorJob by one template. Gathering also keeps a flag and a watchdog, which start
 * together in Gather() and end through gatherAnswered() or when the watchdog fires.
 */
#include "modules/lingdi/lingdi_s.h"

#include "config/opcode.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "proxy/serviceproxy.h"

// Each mine has its own key, so the watchdogs of different mines don't replace or stop one
// another. Gather() and gatherAnswered() must derive the same one.
static int watchKey(Manor mine) { return mine == Manor::GoldMiner ? 10 : mine == Manor::JewelMiner ? 9 : 8; }

ManorService::ManorService() {
  using namespace pb::manor;
  // The full name is needed because a plain Update means the member function inside this class.
  accept<pb::manor::Update>([this](const auto& push) { Update(push); });
  accept<onGatherSilver>([](const auto& reply) { notify(Event::EVENT_MANOR_ONGATHERSILVER, reply.add()); });
  accept<onGatherJewel>([](const auto& reply) { notify(Event::EVENT_MANOR_ONGATHERJEWEL, reply.add()); });
  accept<onGatherElement>([](const auto& reply) { notify(Event::EVENT_MANOR_ONGATHERELEM, reply.add()); });
  accept<OnSpiritUnlock>();
}

void ManorService::Update(const pb::manor::Update& push) {
  // The model must be changed before the event goes out, so that listeners read the new state.
  manorModel->Update(push);
  notify(Event::EVENT_ROLE_NTF_INFO);
}

// Fills the fields that job messages share. A sub_id of 0 stands for the building itself and is
// left unset, as is an opcode of 0. Whether the message has an opcode at all is checked at compile
// time, so FinishUpgrade can use the same template as the others.
template <class Request>
static Request about(const ManorJob& job, int opcode) {
  Request message;
  message.set_name(job.name);
  if (job.sub_id != 0) message.set_sub_id(job.sub_id);
  if constexpr (requires { message.opcode(); }) {
    if (opcode != 0) message.set_opcode(opcode);
  }
  return message;
}

void ManorService::Upgrade(const ManorJob& job, int opcode) {
  requestInTurn(about<pb::manor::Upgrade>(job, opcode));
}

void ManorService::CancelUpgrade(const ManorJob& job, int opcode) {
  requestInTurn(about<pb::manor::CancelUpgrade>(job, opcode));
}

void ManorService::QuickenUpgrade(const ManorJob& job, int opcode) {
  requestInTurn(about<pb::manor::QuickenUpgrade>(job, opcode));
}

void ManorService::FinishUpgrade(const ManorJob& job) { request(about<pb::manor::FinishUpgrade>(job, 0)); }

void ManorService::ProductMagic(int magic) {
  pb::manor::ProductMagic order;
  order.set_magic_id(magic);
  requestInTurn(order);
}

void ManorService::CancelProductMagic(int position) {
  pb::manor::CancelProductMagic cancel;
  // Here product_id holds a place in the queue, so two batches of the same item can be told apart.
  cancel.set_product_id(position);
  requestInTurn(cancel);
}

void ManorService::FinishProductMagic(int magic) {
  pb::manor::FinishProductMagic finish;
  // Here product_id holds the item's id, not a place in the queue as in CancelProductMagic().
  finish.set_product_id(magic);
  request(finish);
}

void ManorService::QuickenProductMagic() { requestInTurn(pb::manor::QuickenProductMagic()); }

template <class Request>
void ManorService::requestWithOpcode(const zarn::Event<zarn::OpcodeResult>& opcode) {
  Request message;
  message.set_opcode(opcode.name.code);
  request(message);
}

// Expects one of the three mines, since each has its own message and operation code and no other
// building has one.
void ManorService::Gather(Manor mine) {
  using namespace pb::manor;
  if (mine == Manor::GoldMiner) requestWithOpcode<GatherSilver>(opcode::MANOR_GATHER_SILVER);
  if (mine == Manor::JewelMiner) requestWithOpcode<GatherJewel>(opcode::MANOR_GATHER_JEWEL);
  if (mine == Manor::ElementMiner) requestWithOpcode<GatherElement>(opcode::MANOR_GATHER_ELEMENT);
  gathering_ = true;
  // If no answer comes, the watchdog clears the flag, so the player is not kept waiting for good.
  serviceProxy->Listen(*this, watchKey(mine), {.func = [this](const auto*) { forgetGather(); }});
}

// Must be given the mine that Gather() got, as the watchdog is found by its key. The reply
// handlers only raise events and leave the flag as it is.
void ManorService::gatherAnswered(Manor mine) {
  serviceProxy->NoListen(*this, watchKey(mine));
  forgetGather();
}

void ManorService::SpiritUnlock(int spirit) {
  pb::manor::SpiritUnlock unlock;
  unlock.set_sub_id(spirit);
  requestOnce<pb::manor::OnSpiritUnlock>(unlock);
}
