#pragma once

#include <google/protobuf/message.h>

#include <map>
#include <memory>
#include <string>

#include "json.h"
#include "message/codec.h"

// What a player is and has: one message of each type. A copy of it has copies of the messages.
class Parts {
 public:
  using Message = google::protobuf::Message;

  Parts() = default;
  Parts(const Parts& other);
  Parts(Parts&&) noexcept = default;
  Parts& operator=(Parts other) noexcept;

  Message& get(const std::string& name);  // "role.Update"; made empty at its first use

  template <class T>
  T& get() {
    return static_cast<T&>(get(messageName(*T::descriptor())));
  }

  Json save() const;
  void load(const Json& parts);     // refuses what no message has
  void restore(const Json& saved);  // leaves out fields that messages no longer have

 private:
  std::map<std::string, std::unique_ptr<Message>> parts_;
};
