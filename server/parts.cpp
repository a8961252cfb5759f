/*
 * Holds protobuf messages under their type names and turns them into JSON and back. Reading goes
 * through get(), so a message that isn't there yet is made before its fields are filled in.
 */
#include "parts.h"

#include <google/protobuf/util/json_util.h>

#include <utility>

#include "engine/log.h"

Parts::Parts(const Parts& other) {
  for (const auto& [name, part] : other.parts_) {
    auto& copy = parts_[name];
    // New() makes an empty message of the same concrete type, which CopyFrom() needs, though only
    // the base class is known here.
    copy.reset(part->New());
    copy->CopyFrom(*part);
  }
}

Parts& Parts::operator=(Parts other) noexcept {
  // The parameter is already a copy or a moved value, so assigning an object to itself does no
  // harm.
  parts_.swap(other.parts_);
  return *this;
}

Parts::Message& Parts::get(const std::string& name) {
  if (const auto known = parts_.find(name); known != parts_.end()) return *known->second;
  return *parts_.emplace(name, makeMessage(name)).first->second;
}

Json Parts::save() const {
  Json parts = Json::object();
  for (const auto& [name, part] : parts_) parts[name] = toJson(*part);
  return parts;
}

void Parts::load(const Json& parts) {
  for (const auto& [name, fields] : parts.items()) change(get(name), fields);
}

void Parts::restore(const Json& saved) {
  google::protobuf::util::JsonParseOptions options;
  options.ignore_unknown_fields = true;
  for (const auto& [name, fields] : saved.items()) {
    const auto status = JsonStringToMessage(fields.dump(), &get(name), options);
    if (!status.ok()) throw std::runtime_error(name + ": " + status.ToString());
  }
}
