/*
 * Turns outgoing messages into frames for the game server, and cuts what comes in back into frames
 * that go to the handler registered for their id. Sending and waiting meet in orders.last: it
 * tells the next wait which order it belongs to. request() clears it and order() sets it, so a
 * caller must begin its wait right after sending, before anything else is sent.
 */
#include "message/router.h"

#include <system.pb.h>

#include "engine/clock.h"
#include "engine/entry.h"
#include "engine/input.h"
#include "zarn/error.h"
#include "zarn/log.h"

void Router::request(const google::protobuf::Message& message) {
  orders.last = nullptr;
  std::string frame = pbc->pack(message);
  if (!waits.isOnline()) return vellog("no connection for", messageName(*message.GetDescriptor()));
  if (!RequestServer) return vellog("RequestServer did nothing");
  RequestServer(std::move(frame));
}

bool Router::order(const google::protobuf::Message& message, const google::protobuf::Descriptor& reply,
                   std::function<void()> lost) {
  if (input) input->closeTap();
  // The order found still becomes the last one, so that a second caller's wait joins the one under
  // way.
  if ((orders.last = orders.find(message)) || !waits.isOnline()) return false;
  request(message);
  const auto order = orders.add(message, reply, std::move(lost));
  ping();
  // request() and ping() have both cleared it, so it can be set only now.
  orders.last = order;
  return true;
}

void Router::ping() {
  orders.ping();
  request(pb::system::Ping());
}

void Router::accept(const google::protobuf::Descriptor& reply, Decode decode) {
  const std::uint16_t id = pbc->lookup_id(reply);
  if (!id) throw zarn::Error("act can not mapping to typeid: " + reply.full_name());
  if (!accepted_.emplace(id, std::move(decode)).second)
    throw zarn::Error("a second service accepts " + reply.full_name());
  const std::string name = messageName(reply);
  // For "bag.OnUse" this keeps "bag", by which Route() tells a missing handler from an unknown
  // service.
  spaces_.insert(name.substr(0, name.find('.')));
}

std::vector<const google::protobuf::Descriptor*> Router::accepted() const {
  std::vector<const google::protobuf::Descriptor*> types;
  for (const auto& [id, decode] : accepted_) types.push_back(findMessage(pbc->lookup_name(id)));
  return types;
}

bool Router::receive(std::string_view bytes) {
  constexpr int kMilliseconds = 50;
  const std::int64_t end = gameClock->milliseconds() + kMilliseconds;
  splitter_.feed(bytes);
  while (const auto frame = splitter_.next()) {
    enter("Route", [&] { Route(*frame); });
    // The clock is read after the frame is handled, so a call gets through at least one waiting
    // frame even when that takes longer than 50 ms.
    if (gameClock->milliseconds() >= end) return false;
  }
  return true;
}

void Router::Route(const Frame& frame) const {
  const auto handler = accepted_.find(frame.id);
  // A handler returns false only when parsing fails, so a type that is accepted and still gets
  // past here is logged as undecodable.
  if (handler != accepted_.end() && handler->second(frame.bytes)) return;

  const std::string name = pbc->lookup_name(frame.id);
  if (name.empty()) return vellog(zarn::format("can not find act %d", frame.id));
  if (handler != accepted_.end()) return vellog("can not decode", name);
  const std::size_t dot = name.find('.');
  const std::string space = name.substr(0, dot), method = name.substr(dot + 1);
  if (!spaces_.contains(space)) return vellog("Wrong aciton: %s", name);
  vellog("need a function [%s] in service [%s]", method, space);
}

void Router::NetOnClose() {
  enter("NetOnClose", [this] {
    // Half a frame from the old connection must not be joined to the first bytes of the next.
    splitter_.reset();
    vellog("底层调用网络中断");
    // Ends the wait of a screen, whose veil would keep the player from answering the question that follows.
    orders.clear();
    // Questions belong to no order, so whatever still waits is refused here, before the player is
    // offered a new login.
    waits.endAll();
    if (ReConnect) ReConnect();
  });
}
