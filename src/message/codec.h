#pragma once

#include <google/protobuf/message.h>

#include <cstdint>
#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/the.h"

// Encodes and decodes the game server's messages. The message "bag.Use" is the class pb::bag::Use, made from
// proto/bag.proto, and travels under the id that resource/buffer/message_ids.json gives it.
class Codec {
 public:
  using Message = google::protobuf::Message;
  using Descriptor = google::protobuf::Descriptor;

  Codec();  // reads the table of ids

  std::uint16_t lookup_id(const Descriptor& message) const;  // 0 when it has none
  std::string lookup_name(std::uint16_t id) const;           // "" when there is none

  std::string pack(const Message& message) const;  // a whole frame

  // Compares the classes with the descriptor sets that ship beside them, one a namespace, and throws an error
  // that names the first difference: the program would misread a server that speaks by those.
  void register_all() const;

 private:
  std::unordered_map<const Descriptor*, std::uint16_t> ids_;
  std::unordered_map<std::uint16_t, const Descriptor*> messages_;
};

inline constexpr The<Codec> pbc;

// "bag.Use" for pb::bag::Use, and the way back, which is null for what is no message.
std::string messageName(const google::protobuf::Descriptor& message);
const google::protobuf::Descriptor* findMessage(const std::string& name);
