/*
 * Ties the compiled message classes to the numbers in message_ids.json, and checks them against
 * the shipped descriptor sets. The constructor looks up the class for each name in the table and
 * fills two maps, one for each direction, which the lookups and pack() then only read.
 * register_all() loads the table again, just for its namespaces, and compares the declarations
 * through difference(). Unreadable files, ids given twice and contradictions end in a zarn::Error.
 */
#include "message/codec.h"

#include <google/protobuf/descriptor.h>
#include <google/protobuf/descriptor.pb.h>

#include <algorithm>
#include <map>

#include "engine/files.h"
#include "engine/json.h"
#include "message/frames.h"
#include "zarn/error.h"

using google::protobuf::DescriptorPool;
using google::protobuf::DescriptorProto;
using google::protobuf::FieldDescriptor;
using google::protobuf::FieldDescriptorProto;
using google::protobuf::FileDescriptorProto;

namespace {

constexpr const char* kFolder = "resource/buffer/";

std::string load(const std::string& name) {
  if (auto bytes = files->read(kFolder + name)) return *bytes;
  throw zarn::Error("no file " + (kFolder + name));
}

// Namespace, method and id.
using Ids = std::map<std::string, std::map<std::string, std::uint16_t>>;

Ids loadIds() { return parseCommented(load("message_ids.json")).get<Ids>(); }

template <class Parts>
auto findNamed(const Parts& parts, const std::string& name) {
  return std::find_if(parts.begin(), parts.end(), [&name](const auto& part) { return part.name() == name; });
}

// As a .proto file has it: "repeated int32 ids = 2".
std::string declaration(const FieldDescriptorProto& field) {
  std::string type = field.type_name();
  // Scalar fields carry no type name, so theirs comes from the type's number, as "int32".
  if (type.empty()) type = FieldDescriptor::TypeName(static_cast<FieldDescriptor::Type>(field.type()));
  // Only "repeated" shows; optional and required fields yield the same text and so don't count as
  // different.
  const char* const label = field.label() == FieldDescriptorProto::LABEL_REPEATED ? "repeated " : "";
  return label + type + " " + field.name() + " = " + std::to_string(field.number());
}

// The first contradiction between the shipped file and the program, or "". A field may be known to one of
// them alone.
std::string difference(const DescriptorProto& shipped, const DescriptorProto& compiled) {
  for (const auto& field : compiled.field()) {
    const std::string here = declaration(field);
    for (const auto& other : shipped.field()) {
      // Sharing either the name or the number is enough for a comparison, so both a renamed and a
      // renumbered field are found: "int32 id = 2" contradicts "int32 id = 3".
      const bool isSame = other.name() == field.name() || other.number() == field.number();
      if (const std::string there = declaration(other); isSame && here != there)
        return " has \"" + there + "\" for \"" + here + "\"";
    }
  }
  for (const auto& part : compiled.nested_type()) {
    const auto other = findNamed(shipped.nested_type(), part.name());
    // A type that only the program has is a contradiction, while one that only the shipped file
    // has goes unnoticed. Each level puts its name in front, which makes a path such as ".Use.Item
    // has ...".
    const std::string found = other == shipped.nested_type().end() ? " is missing" : difference(*other, part);
    if (!found.empty()) return "." + part.name() + found;
  }
  return "";
}

}  // namespace

std::string messageName(const google::protobuf::Descriptor& message) {
  // Relies on the package beginning with "pb.", and cuts off these three characters without
  // looking: "pb.bag" becomes "bag".
  const std::string space = message.file()->package().substr(std::string_view("pb.").size());
  return (space == "friend_" ? "friend" : space) + "." + message.name();
}

const google::protobuf::Descriptor* findMessage(const std::string& name) {
  // Undoes the renaming in messageName(): "friend.Add" is looked up as "pb.friend_.Add".
  const std::string type = name.starts_with("friend.") ? "friend_" + name.substr(name.find('.')) : name;
  return DescriptorPool::generated_pool()->FindMessageTypeByName("pb." + type);
}

Codec::Codec() {
  for (const auto& [space, methods] : loadIds()) {
    for (const auto& [method, id] : methods) {
      const auto* message = findMessage(space + "." + method);
      if (!message) continue;  // an update may know more than the program
      // When the id is taken, emplace() changes nothing and returns the earlier entry, so that the
      // error can name both messages.
      const auto [taken, isFree] = messages_.emplace(id, message);
      if (!isFree) {
        throw zarn::Error("message_ids.json gives " + messageName(*taken->second) + " and " +
                          messageName(*message) + " the same number, " + std::to_string(id));
      }
      ids_[message] = id;
    }
  }
}

std::uint16_t Codec::lookup_id(const Descriptor& message) const {
  const auto found = ids_.find(&message);
  // 0 stands for "none", and pack() refuses it, so the table can't use 0 as the id of a message
  // that is to be sent.
  return found == ids_.end() ? 0 : found->second;
}

std::string Codec::lookup_name(std::uint16_t id) const {
  const auto found = messages_.find(id);
  return found == messages_.end() ? "" : messageName(*found->second);
}

std::string Codec::pack(const Message& message) const {
  const std::uint16_t id = lookup_id(*message.GetDescriptor());
  if (!id) throw zarn::Error("act can not mapping to typeid: " + message.GetTypeName());
  // Has to come before the serialization, which relies on the sizes that this call caches in the
  // message and its nested ones. The message mustn't change in between.
  const std::size_t size = message.ByteSizeLong();
  std::string frame(Frame::kHeader + size, '\0');
  writeFrameHeader(frame.data(), id, size);
  message.SerializeWithCachedSizesToArray(reinterpret_cast<std::uint8_t*>(frame.data()) + Frame::kHeader);
  return frame;
}

void Codec::register_all() const {
  for (const auto& [space, methods] : loadIds()) {
    const std::string name = space + ".pb";
    google::protobuf::FileDescriptorSet shipped;
    if (!shipped.ParseFromString(load(name))) throw zarn::Error(kFolder + name + " is no descriptor set");
    // The set may hold several files, but the namespace's own, such as bag.proto in bag.pb, has to
    // be among them.
    if (findNamed(shipped.file(), space + ".proto") == shipped.file().end())
      throw zarn::Error(kFolder + name + " says nothing of " + space);
    for (const FileDescriptorProto& file : shipped.file()) {
      const auto* compiled = DescriptorPool::generated_pool()->FindFileByName(file.name());
      // A file that isn't compiled into the program has no classes to compare.
      if (!compiled) continue;
      // The file as one message whose parts are those that it declares.
      FileDescriptorProto known;
      compiled->CopyTo(&known);
      DescriptorProto there, here;
      *there.mutable_nested_type() = file.message_type();
      *here.mutable_nested_type() = known.message_type();
      if (const auto found = difference(there, here); !found.empty())
        throw zarn::Error(kFolder + name + " contradicts the program: " + file.package() + found);
    }
  }
}
