/*
 * Builds one sample message for each type that the router accepts, in the router's order. A type
 * found by name in the JSON file takes its fields from there, and any other is filled through
 * reflection. The router must therefore exist before the call. Fields that do not fit their type
 * end the call with an exception, so no half-read sample is returned.
 */
#include "samples.h"

#include <google/protobuf/util/json_util.h>

#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "message/router.h"

using google::protobuf::FieldDescriptor;
using google::protobuf::Message;

namespace {

// Sets every field. Numbers are 1, which mostly means success.
void fill(Message& message) {
  // The function calls itself for nested messages and ends at those with only scalar fields.
  for (int i = 0; i < message.GetDescriptor()->field_count(); ++i) {
    using R = google::protobuf::Reflection;
    const R& fields = *message.GetReflection();
    const FieldDescriptor* field = message.GetDescriptor()->field(i);
    // A repeated field gets one element by Add, a single one its value by Set.
    const bool list = field->is_repeated();
    switch (field->cpp_type()) {
      case FieldDescriptor::CPPTYPE_INT32:
        (fields.*(list ? &R::AddInt32 : &R::SetInt32))(&message, field, 1);
        break;
      case FieldDescriptor::CPPTYPE_INT64:
        (fields.*(list ? &R::AddInt64 : &R::SetInt64))(&message, field, 1);
        break;
      case FieldDescriptor::CPPTYPE_DOUBLE:
        (fields.*(list ? &R::AddDouble : &R::SetDouble))(&message, field, 1);
        break;
      case FieldDescriptor::CPPTYPE_BOOL:
        (fields.*(list ? &R::AddBool : &R::SetBool))(&message, field, true);
        break;
      case FieldDescriptor::CPPTYPE_STRING:
        if (list) {
          fields.AddString(&message, field, "1");
        } else {
          fields.SetString(&message, field, "1");
        }
        break;
      // Whatever has no case above is taken for a message, so a field of another scalar type, such
      // as float or an enum, needs its own case first.
      default:
        fill(*(list ? fields.AddMessage(&message, field) : fields.MutableMessage(&message, field)));
    }
  }
}

}  // namespace

std::vector<std::unique_ptr<Message>> sampleMessages() {
  const auto known = nlohmann::json::parse(readFile(SAMPLES).value());
  std::vector<std::unique_ptr<Message>> samples;
  for (const auto* type : router->accepted()) {
    // New hands over ownership, which the vector's pointer takes at once. The reference holds only
    // until the next emplace_back, which may move the elements.
    auto& sample = samples.emplace_back(
        google::protobuf::MessageFactory::generated_factory()->GetPrototype(type)->New());
    const auto fields = known.find(messageName(*type));
    if (fields == known.end()) {
      fill(*sample);
    } else if (!google::protobuf::util::JsonStringToMessage(fields->dump(), sample.get()).ok()) {
      throw std::runtime_error("no " + messageName(*type) + ": " + fields->dump());
    }
  }
  return samples;
}
