#pragma once

#include <google/protobuf/repeated_ptr_field.h>

#include <map>

#include "engine/entry.h"

// Brings records up to a list from the server, each by its id: known ones are updated, others are made. A
// message that fails, usually because its static row is missing, is logged and skipped.
template <class Record, class Message>
void UpdateAll(std::map<int, Record>& records, const google::protobuf::RepeatedPtrField<Message>& messages) {
  for (const Message& message : messages) {
    enter("UpdateAll", [&] {
      const auto known = records.find(message.id());
      Record record = known == records.end() ? Record{} : known->second;
      record.Update(message);
      records[message.id()] = std::move(record);
    });
  }
}
