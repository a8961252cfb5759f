/*
 * Compares the message numbers in the JSON file with the descriptors compiled into the program.
 * Messages without a number are collected over all the proto files and judged at the end, because
 * the message that uses one as a field may stand in a later file.
 */
#include <google/protobuf/descriptor.h>
#include <gtest/gtest.h>

#include <fstream>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/filesbelow.h"

using google::protobuf::Descriptor;
using google::protobuf::DescriptorPool;

// The types of a message's fields and of those of its own records.
static void collectParts(const Descriptor& message, std::set<const Descriptor*>& parts) {
  for (int i = 0; i < message.field_count(); ++i)
    if (auto* part = message.field(i)->message_type()) parts.insert(part);
  for (int i = 0; i < message.nested_type_count(); ++i) collectParts(*message.nested_type(i), parts);
}

TEST(MessageIds, EachNamesOneMessageAndOnlyPartsOfOthersHaveNone) {
  const auto ids = nlohmann::json::parse(std::ifstream("resource/buffer/message_ids.json"));
  // A number is unique across all files, not just within one.
  std::set<int> taken;
  std::set<const Descriptor*> parts, without;
  for (const auto& path : filesBelow("proto", {".proto"})) {
    const auto* file = DescriptorPool::generated_pool()->FindFileByName(path.filename());
    ASSERT_TRUE(file) << path;
    // A copy of this file's section, from which known names are struck out; what remains names no
    // message.
    auto unknown = ids.value(path.stem().string(), nlohmann::json::object());
    for (int i = 0; i < file->message_type_count(); ++i) {
      const Descriptor* message = file->message_type(i);
      collectParts(*message, parts);
      if (!unknown.contains(message->name())) {
        without.insert(message);
        continue;
      }
      EXPECT_TRUE(taken.insert(unknown[message->name()].get<int>()).second) << message->full_name();
      unknown.erase(message->name());
    }
    EXPECT_TRUE(unknown.empty()) << path << " lacks " << unknown;
  }
  // A message without a number cannot be sent by itself, so it must serve as the type of some
  // field.
  for (const Descriptor* message : without) EXPECT_TRUE(parts.contains(message)) << message->full_name();
}
