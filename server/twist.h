#pragma once

#include <google/protobuf/message.h>

#include <memory>
#include <string>
#include <vector>

// All that a well-formed message could wrongly say: one of its fields, also within others, is absent, zero,
// negative, huge or an unknown id.
class Twists {
 public:
  using Message = google::protobuf::Message;

  explicit Twists(const Message& message) : message_(message) { collect(message, {}); }

  int count() const { return static_cast<int>(paths_.size()) * kWays; }
  std::unique_ptr<Message> make(int index) const;
  std::string name(int index) const;  // "role.Update hero.level negative"

 private:
  // Leads through the first element of each list.
  using Path = std::vector<const google::protobuf::FieldDescriptor*>;
  static constexpr int kWays = 5;

  void collect(const Message& message, const Path& above);

  const Message& message_;
  std::vector<Path> paths_;
};
