/*
 * Plays a further player over a TCP socket to the local server. The server's control orders keep
 * both ends in step: companion-sync reports how many bytes were sent and yields how many have come
 * back in all, so receive knows exactly how much to read. Both send and got go through receive,
 * which fills the inbox from which got takes its matches.
 */
#include "companion.h"

#include <google/protobuf/text_format.h>
#include <google/protobuf/util/message_differencer.h>

#include <algorithm>
#include <asio.hpp>
#include <sstream>

#include "message/codec.h"
#include "message/frames.h"

using google::protobuf::Message;
using google::protobuf::util::MessageDifferencer;

// Both counters are byte totals since the connection began, not counts of messages. The socket
// uses io and so must be declared after it.
struct Companion::Wire {
  asio::io_context io;
  asio::ip::tcp::socket socket{io};
  std::size_t sent = 0, received = 0;
  FrameSplitter splitter;
  std::vector<std::unique_ptr<Message>> inbox;
};

static std::unique_ptr<Message> compose(const std::string& name, const std::string& fields = "") {
  const auto* type = findMessage(name);
  if (!type) throw std::runtime_error("no message is called " + name);
  std::unique_ptr<Message> message(
      google::protobuf::MessageFactory::generated_factory()->GetPrototype(type)->New());
  if (!google::protobuf::TextFormat::ParseFromString(fields, message.get()))
    throw std::runtime_error(name + " can't hold " + fields);
  return message;
}

Companion::Companion(LocalServer& server, const std::string& nick, const std::string& hero,
                     const std::string& state)
    : server_(server), wire_(std::make_unique<Wire>()) {
  asio::ip::port_type port = 0;
  std::string token;
  // The order returns the port and the token as two words. The token then serves for the login.
  std::istringstream(server.order("companion " + nick + " " + hero + " " + state)) >> port >> token;
  wire_->socket.connect({asio::ip::address_v4::loopback(), port});
  wire_->socket.set_option(asio::ip::tcp::no_delay(true));
  send("role.Login", "token: '" + token + "'");
  if (!got("role.onLogin", "retcode: 1")) throw std::runtime_error(nick + " could not log in");
}

Companion::~Companion() = default;

void Companion::send(const std::string& name, const std::string& fields) {
  wire_->sent += asio::write(wire_->socket, asio::buffer(pbc->pack(*compose(name, fields))));
  receive();
}

void Companion::receive() {
  const std::size_t total = std::stoul(server_.order("companion-sync " + std::to_string(wire_->sent)));
  // With a total of 120 and 90 already received, the buffer holds 30 bytes, and the read blocks
  // until it is full.
  std::string bytes(total - wire_->received, '\0');
  wire_->received += asio::read(wire_->socket, asio::buffer(bytes));
  wire_->splitter.feed(bytes);
  while (const auto frame = wire_->splitter.next()) {
    auto message = compose(pbc->lookup_name(frame->id));
    if (message->ParseFromString(std::string(frame->bytes))) wire_->inbox.push_back(std::move(message));
  }
}

bool Companion::got(const std::string& name, const std::string& fields) {
  receive();
  const auto wanted = compose(name, fields);
  MessageDifferencer differencer;
  // PARTIAL compares only the fields that are set in wanted, and AS_SET disregards the order of
  // repeated ones.
  differencer.set_scope(MessageDifferencer::PARTIAL);
  differencer.set_repeated_field_comparison(MessageDifferencer::AS_SET);
  const auto found = std::ranges::find_if(wire_->inbox, [&](const auto& message) {
    return message->GetDescriptor() == wanted->GetDescriptor() && differencer.Compare(*wanted, *message);
  });
  if (found == wire_->inbox.end()) return false;
  wire_->inbox.erase(found);
  return true;
}
