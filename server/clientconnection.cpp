/*
 * Turns the bytes of a link into requests for the game and the game's messages into frames for the
 * link. Received bytes gather in the splitter, handle() takes out whole frames, and take() parses
 * each and passes it through the request lane to answer(). What the game sends in return goes
 * through send() and the reply lane. Faults can strike on either way, and one of a request can
 * also damage the replies to it. With a stepped clock, arriving bytes only gather until somebody
 * calls handle().
 */
#include "clientconnection.h"

#include <algorithm>
#include <cmath>

#include "agenda.h"
#include "config/status.h"
#include "engine/clock.h"
#include "engine/entry.h"
#include "engine/log.h"
#include "engine/random.h"
#include "faults.h"
#include "game.h"
#include "journal.h"
#include "link.h"
#include "message/codec.h"
#include "twist.h"

ClientConnection::ClientConnection(GameServer& server, std::shared_ptr<Link> link)
    : server(server), link(std::move(link)) {
  this->link->onReceive = [this](std::string_view bytes) {
    splitter_.feed(bytes);
    // A stepped server first waits to be told what time it is.
    if (!gameClock->stepped()) handle();
  };
  this->link->onClose = [this] { leave(); };
}

// If closing the link calls onClose, leave() runs a second time and finds player_ already null.
ClientConnection::~ClientConnection() {
  leave();
  link->close();
}

Player& ClientConnection::entered() const {
  need(player_ != nullptr, status::INVALID_TOKEN);
  return *player_;
}

void ClientConnection::enter(Player& player) {
  leave();
  player_ = player.shared_from_this();
  player_->client = this;
  game->newestPlayer = player_;
}

void ClientConnection::leave() {
  // The player may have entered through another connection since; that one must stay his client.
  if (player_ && player_->client == this) player_->client = nullptr;
  player_ = nullptr;
}

void ClientConnection::handle() {
  // Answering a request can close the link, so this is asked before each frame, and those behind
  // it are not answered.
  while (const auto frame = link->isOpen() ? splitter_.next() : std::nullopt) {
    ::enter("request", [&] { take(*frame); });
  }
}

void ClientConnection::take(const Frame& frame) {
  const std::string name = pbc->lookup_name(frame.id);
  if (name.empty()) throw std::runtime_error("no message has the id " + std::to_string(frame.id));
  const std::shared_ptr<google::protobuf::Message> request = makeMessage(name);
  if (!request->ParseFromArray(frame.bytes.data(), static_cast<int>(frame.bytes.size())))
    throw std::runtime_error("damaged " + name);
  // Comes before the fault is taken, so the journal also shows requests that are then dropped.
  journal->received(name, toJson(*request));

  const Fault fault = faults->take(name, "request");
  // The answer may come later, so the lambda shares ownership of the connection and the request.
  // The connection must therefore itself be held by a shared_ptr.
  requests_.pass(fault.seconds,
                 [self = shared_from_this(), request, fault] { self->answer(*request, fault); });
}

void ClientConnection::answer(const google::protobuf::Message& request, const Fault& fault) {
  switch (fault.kind) {
    case Fault::drop:
      return;
    case Fault::close:
      return link->close();
    case Fault::refuse:
      return Game::refuse(*this, request, fault.code);
    case Fault::garble:
    case Fault::twist:
    case Fault::slow:
    case Fault::hurry:
    case Fault::none:
      // Every message sent here during handle() sees this, but send() looks only for garble and
      // twist in it. The delay of a slow request already took place in its lane.
      damage_ = fault.kind;
      game->handle(*this, request);
      damage_ = Fault::none;
  }
}

// Delays overlap instead of adding up. A message with 2 s at 1000 ms sets busyUntil_ to 3000; one
// without delay at 1500 then waits the remaining 1.5 s. At 4000 the lane is free and delivers at
// once.
void ClientConnection::Lane::pass(double seconds, std::function<void()> deliver) {
  const std::int64_t now = gameClock->milliseconds();
  busyUntil_ = std::max<std::int64_t>(busyUntil_, now + std::llround(seconds * 1000));
  if (busyUntil_ == now) return deliver();
  agenda->in(static_cast<double>(busyUntil_ - now) / 1000, std::move(deliver));
}

void ClientConnection::send(const google::protobuf::Message& message) {
  const std::string name = messageName(*message.GetDescriptor());
  if (journal->isOpen()) journal->sent(name, toJson(message));
  const Fault fault = faults->take(name, "reply");
  if (fault.kind == Fault::drop) return;
  const auto isDamaged = [&](Fault::Kind kind) { return fault.kind == kind || damage_ == kind; };
  const Twists twists(message);
  // A message that offers no twists goes out as it is.
  const bool isTwisted = isDamaged(Fault::twist) && twists.count() > 0;
  std::string frame = pbc->pack(isTwisted ? *twists.make((*chance)(twists.count()) - 1) : message);
  if (isDamaged(Fault::garble)) {
    constexpr std::string_view kDamaged = "\xFF\xFF\xFF\xFF";
    frame.resize(Frame::kHeader);
    // The header is written anew for the shorter content, so the client still finds where the next
    // frame begins.
    writeFrameHeader(frame.data(), pbc->lookup_id(*message.GetDescriptor()), kDamaged.size());
    frame += kDamaged;
  }
  // Skips the lane, so it overtakes replies that still wait there.
  if (fault.kind == Fault::hurry) return link->write(frame);
  // Holds the link but not the connection, so a waiting reply doesn't keep the connection alive.
  // Closing follows the write, so this reply still goes out.
  replies_.pass(fault.seconds, [link = link, frame, closes = fault.kind == Fault::close] {
    link->write(frame);
    if (closes) link->close();
  });
}
