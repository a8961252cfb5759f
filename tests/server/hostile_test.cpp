// A client that sends any request at any time, with fields that no honest one would send.
#include <climits>

#include "rules.h"
#include "states.h"

using google::protobuf::Descriptor;
using google::protobuf::FieldDescriptor;

namespace {

// The limits of int and the numbers around zero, where sums overflow and signs or indexes go
// wrong.
constexpr int kOdd[] = {INT_MIN, -1, 0, 1, 2, 3, INT_MAX};
constexpr int kRounds = 20;  // in the first ones, all numbers are the same unusual one

struct HostileClient : Rules {
  int round = 0;
  std::vector<Json> known;  // numbers that the player has somewhere

  // Collects every whole number in the player's saved state, so that later rounds can name ids and
  // amounts that really exist. It has to run again each round, because the requests change that
  // state.
  void learn() {
    known.clear();
    for (const auto& [path, value] : player->parts.save().flatten().get<Json::object_t>())
      if (value.is_number_integer()) known.push_back(value);
  }

  Json valueFor(const FieldDescriptor& field) {
    static constexpr const char* kNames[] = {"",       "town",  "magic_factory", "military_institute",
                                             "spirit", "silver"};
    // Message fields are filled recursively, which ends only because no message type contains
    // itself.
    if (field.cpp_type() == FieldDescriptor::CPPTYPE_MESSAGE) return fieldsFor(*field.message_type());
    if (field.cpp_type() == FieldDescriptor::CPPTYPE_STRING) return chance->pick(kNames);
    if (field.cpp_type() == FieldDescriptor::CPPTYPE_BOOL) return (*chance)(2) == 1;
    // Rounds 0 to 6 put the same odd number into all numeric fields. Later rounds mix odd numbers
    // with known ones, half and half.
    if (round < std::ssize(kOdd)) return kOdd[round];
    return (*chance)(2) == 1 ? Json(chance->pick(kOdd)) : chance->pick(known);
  }

  Json fieldsFor(const Descriptor& type) {
    Json fields = Json::object();
    for (int i = 0; i < type.field_count(); ++i) {
      const FieldDescriptor& field = *type.field(i);
      fields[field.name()] = valueFor(field);
      // A repeated field gets two elements: the value made just before, and a second one.
      if (field.is_repeated()) fields[field.name()] = {fields[field.name()], valueFor(field)};
    }
    return fields;
  }
};

TEST_F(HostileClient, GetsIntoNoDebtAndBreaksNoRule) {
  applyState(*player, "veteran");
  const Json ids = parseCommented(files->read("resource/buffer/message_ids.json").value());
  // round is a member, because valueFor chooses its numbers by it.
  for (; round < kRounds; ++round) {
    learn();
    for (const auto& [space, messages] : ids.items()) {
      if (space == "role") continue;  // he has logged in
      for (const auto& [method, id] : messages.items()) {
        const std::string name = space + "." + method;
        try {
          ask(name, fieldsFor(*findMessage(name)).dump());
        } catch (const std::runtime_error& error) {
          // A request without a rule in the tests' own terms may throw this error. Any other text
          // is a failure.
          EXPECT_THAT(error.what(), testing::StartsWith("no rule for")) << name;
        }
      }
      // Looks for a minus sign right after a colon, with or without a quote, since some numbers
      // are written as strings. It is checked after each group of messages, so a failure names the
      // group that caused the debt.
      EXPECT_THAT(toJson(player->mirrored()).dump(), Not(testing::ContainsRegex(":\"?-"))) << space;
    }
  }
}

}  // namespace
