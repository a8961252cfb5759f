/*
 * Runs each request as one change that either holds as a whole or is undone. handle() reaches the
 * rule through apply(), and change() copies the players and the shared parts first, restores them
 * if an error escapes, and otherwise pushes the differences before the reply goes out. Rules for
 * elapsed time run before a player is copied, follow-up rules after the push. Saving and loading
 * carry along the progress of servers that are not listed.
 */
#include "game.h"

#include <google/protobuf/util/message_differencer.h>
#include <system.pb.h>

#include <algorithm>
#include <utility>

#include "config/status.h"
#include "engine/clock.h"
#include "message/codec.h"

using google::protobuf::FieldDescriptor;
using google::protobuf::Message;

namespace {

std::vector<const FieldDescriptor*> fieldsOf(const Message& message) {
  std::vector<const FieldDescriptor*> fields;
  message.GetReflection()->ListFields(message, &fields);
  return fields;
}

// The fields of `now` that differ from `before`; null when none does.
std::unique_ptr<Message> difference(const Message& before, const Message& now) {
  std::unique_ptr<Message> changed(now.New());
  changed->CopyFrom(now);
  // Starts from a full copy and clears what is equal: with gold 10 then 5 and an unchanged level,
  // only gold remains. A field that is not set in `now` is not visited, so its removal is not
  // reported.
  for (const auto* field : fieldsOf(now)) {
    google::protobuf::util::MessageDifferencer differencer;
    if (differencer.CompareWithFields(before, now, {field}, {field}))
      changed->GetReflection()->ClearField(changed.get(), field);
  }
  return fieldsOf(*changed).empty() ? nullptr : std::move(changed);
}

// Pushes what has changed. Only those parts of a snapshot are pushed that are messages of their own.
void tellChanges(Player& player, const Message& before, const Message& now) {
  for (const auto* field : fieldsOf(now)) {
    if (!pbc->lookup_id(*field->message_type())) continue;
    const auto* reflection = now.GetReflection();
    const Message& part = reflection->GetMessage(now, field);
    const Message& earlier = reflection->GetMessage(before, field);
    // Sent whole, because the client takes a missing list as an empty one.
    if (part.GetDescriptor() == pb::giant::Info::descriptor()) {
      if (!google::protobuf::util::MessageDifferencer::Equals(earlier, part)) player.send(part);
    } else if (const auto change = difference(earlier, part)) {
      player.send(*change);
    }
  }
}

// The request's own reply with this code ("role.onLogin" for "role.Login"), or null if it has no field for a
// code.
std::unique_ptr<Message> replyWith(int code, const Message& request) {
  const std::string name = messageName(*request.GetDescriptor());
  const std::size_t dot = name.find('.');
  for (const char* prefix : {".on", ".On"}) {
    std::string reply = name.substr(0, dot) + prefix + name.substr(dot + 1);
    // The first letter after the three characters of the prefix. For "bag.use" dot is 3, so index
    // 6 of "bag.onuse" is raised and gives "bag.onUse".
    char& initial = reply[dot + 3];
    initial = static_cast<char>(std::toupper(static_cast<unsigned char>(initial)));
    const auto* type = findMessage(reply);
    const FieldDescriptor* field = type ? type->FindFieldByName("retcode") : nullptr;
    const bool codeIsStatus = !name.starts_with("equip.");  // there the field says what was used up
    if (type && !field && codeIsStatus) field = type->FindFieldByName("code");
    if (!field) continue;
    auto refusal = makeMessage(reply);
    refusal->GetReflection()->SetInt32(refusal.get(), field, code);
    return refusal;
  }
  return nullptr;
}

// A reply without a retcode counts as success. A rule that returns a failure keeps what it has
// changed, as only an exception undoes it; apply() merely keeps the observers from counting it.
bool tellsFailure(const Message& reply) {
  const auto* field = reply.GetDescriptor()->FindFieldByName("retcode");
  return field && reply.GetReflection()->GetInt32(reply, field) != status::SUCCESS;
}

// 0 for a request without one.
int opcodeOf(const Message& request) {
  const auto* field = request.GetDescriptor()->FindFieldByName("opcode");
  return field ? request.GetReflection()->GetInt32(request, field) : 0;
}

template <class Acknowledgement>
void acknowledge(ClientConnection& client, int retcode, int opcode) {
  Acknowledgement acknowledgement;
  acknowledgement.set_retcode(retcode);
  if (opcode) acknowledgement.set_opcode(opcode);
  client.send(acknowledgement);
}

}  // namespace

Game::Game() {
  for (const ServerRow& row : server_list()) servers.push_back(std::make_unique<GameServer>(row));
}

Game::Reply Game::apply(ClientConnection& client, const Message& request) {
  const auto rule = rules_.find(request.GetDescriptor());
  if (rule == rules_.end()) throw std::runtime_error("no rule for " + messageName(*request.GetDescriptor()));
  Reply reply;
  change([&] {
    reply = rule->second(client, request);
    // Tested after the rule, because the rule itself may let the client enter. Observers run
    // inside the change, so a Refusal from one of them undoes the request too.
    if (!client.hasEntered() || (reply && tellsFailure(*reply))) return;
    for (const auto& observer : onAccepted_) observer(client.entered(), request, reply.get());
  });
  return reply;
}

void Game::handle(ClientConnection& client, const Message& request) {
  Reply reply;
  try {
    reply = apply(client, request);
  } catch (const Refusal& refusal) {
    return refuse(client, request, refusal.code);
  }
  if (reply) client.send(*reply);
  if (const int opcode = opcodeOf(request)) acknowledge<pb::system::Success>(client, status::SUCCESS, opcode);
}

void Game::refuse(ClientConnection& client, const Message& request, int code) {
  const int opcode = opcodeOf(request);
  // A request with an opcode gets its refusal as a system.Error carrying that opcode; the
  // request's own reply is tried only without one.
  const auto reply = opcode ? nullptr : replyWith(code, request);
  if (reply) {
    client.send(*reply);
  } else {
    acknowledge<pb::system::Error>(client, code, opcode);
  }
}

void Game::beginChange(Player& player) {
  if (!undo_) return;
  player.isResting = false;
  const std::int64_t now = gameClock->seconds();
  const std::int64_t seconds =
      std::max<std::int64_t>(0, now - player.seen);  // the machine's clock may go back
  player.seen = now;
  // These run before the copy is taken, so a later refusal does not take back the time that has
  // passed.
  for (const auto& rule : onElapsed_) rule(player, seconds);
  undo_->push_back({player.shared_from_this(), player.client, player.parts});
}

void Game::applyAfterChange(Player& player) {
  for (const auto& rule : afterChange_) rule(player);
}

void Game::change(const std::function<void()>& rules) {
  std::vector<Before> undo;
  std::vector<Parts> shared;
  // Changes can nest. An inner one gets its own list, and finish() puts the outer list back,
  // whether the rules succeed or throw.
  auto* const outer = std::exchange(undo_, &undo);
  const auto finish = [&] {
    undo_ = outer;
    for (const Before& before : undo) before.player->isResting = before.player->isInhabitant();
  };
  try {
    for (const auto& server : servers) {
      // Copied before the players, whose rules for elapsed time may already alter it. If one of
      // those throws, only the servers reached so far have a copy, hence the loop over
      // shared.size() below.
      shared.push_back(server->shared);
      for (const auto& [account, player] : server->players) beginChange(*player);
    }
    rules();
  } catch (...) {
    for (Before& before : undo) before.player->parts = std::move(before.parts);
    for (std::size_t i = 0; i < shared.size(); ++i) servers[i]->shared = std::move(shared[i]);
    finish();
    throw;
  }
  finish();
  for (Before& before : undo) {
    // The differences build on what this client knew before, so they go out only if the player had
    // it at the start and has it still.
    if (before.client && before.client == before.player->client)
      tellChanges(*before.player, before.parts.get<pb::player::Update>(), before.player->mirrored());
  }
  for (const auto& server : servers) {
    // The undo list of this change is closed by now, so what these rules alter is neither undone
    // nor pushed by it.
    for (const auto& [account, player] : server->players) applyAfterChange(*player);
  }
}

Json Game::save() const {
  Json players = unlisted.players;
  for (const auto& server : servers) {
    const auto keep = [&](const Player& player) {
      players.push_back({{"server", server->row.id},
                         {"account", player.account},
                         {"id", player.id},
                         {"seen", player.seen},
                         {"parts", player.parts.save()}});
    };
    for (const auto& [account, player] : server->players) keep(*player);
    for (const auto& [id, inhabitant] : server->inhabitants) keep(*inhabitant);
  }
  return players;
}

void Game::load(const Json& players) {
  for (const Json& kept : players) {
    const auto server = std::find_if(servers.begin(), servers.end(),
                                     [&](const auto& one) { return one->row.id == kept.at("server"); });
    if (server == servers.end()) {
      unlisted.players.push_back(kept);
      continue;
    }
    auto player = std::make_shared<Player>(**server, kept.at("account"), kept.at("id"));
    // Kept from the save, so the first change afterwards counts the whole absence as elapsed time.
    kept.at("seen").get_to(player->seen);
    player->parts.restore(kept.at("parts"));
    player->isResting = player->isInhabitant();
    (player->isInhabitant() ? (*server)->inhabitants[player->id] : (*server)->players[player->account]) =
        player;
  }
}

Json Game::saveShared() const {
  Json all = unlisted.shared;
  for (const auto& server : servers) all[std::to_string(server->row.id)] = server->shared.save();
  return all;
}

void Game::loadShared(const Json& all) {
  // Starts with everything and loses the entry of each listed server: of 1, 2 and 7 with servers 1
  // and 2, only 7 remains, and saveShared() starts from that.
  unlisted.shared = all;
  for (const auto& server : servers) {
    const std::string id = std::to_string(server->row.id);
    server->shared.restore(all.value(id, Json::object()));
    unlisted.shared.erase(id);
  }
}
