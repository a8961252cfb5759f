#include "message/bounds.h"

#include <google/protobuf/reflection.h>

#include <cmath>
#include <vector>

using google::protobuf::FieldDescriptor;
using google::protobuf::Message;
using google::protobuf::Reflection;

namespace {

constexpr double kMostId = 2e9, kMostInt = 1e8, kMostLong = 1e15, kMostDouble = 1e9;

// Nobody counts with ids, and another server's may be long.
bool isId(const FieldDescriptor* field) { return field->name().ends_with("id") || field->name() == "from"; }

double mostOf(const FieldDescriptor* field) {
  if (field->cpp_type() == FieldDescriptor::CPPTYPE_INT32) return isId(field) ? kMostId : kMostInt;
  return field->cpp_type() == FieldDescriptor::CPPTYPE_INT64 ? kMostLong : kMostDouble;
}

template <class Number>
bool limit(Number& value, double most) {
  if (std::abs(static_cast<double>(value)) <= most) return false;
  value = static_cast<Number>(value > 0 ? most : -most);  // also what is no number
  return true;
}

template <class Number>
bool limitField(Message& message, const FieldDescriptor* field,
                Number (Reflection::*get)(const Message&, const FieldDescriptor*) const,
                void (Reflection::*set)(Message*, const FieldDescriptor*, Number) const) {
  const Reflection& fields = *message.GetReflection();
  const double most = mostOf(field);
  if (field->is_repeated()) {
    bool limited = false;
    const auto list = fields.GetMutableRepeatedFieldRef<Number>(&message, field);
    for (int i = 0; i < list.size(); ++i) {
      Number value = list.Get(i);
      if (!limit(value, most)) continue;
      list.Set(i, value);
      limited = true;
    }
    return limited;
  }
  Number value = (fields.*get)(message, field);
  if (!limit(value, most)) return false;
  (fields.*set)(&message, field, value);
  return true;
}

bool limitRecords(Message& message, const FieldDescriptor* field) {
  const Reflection& fields = *message.GetReflection();
  if (!field->is_repeated()) return keepInBounds(*fields.MutableMessage(&message, field));
  bool limited = false;
  for (int i = 0; i < fields.FieldSize(message, field); ++i)
    limited |= keepInBounds(*fields.MutableRepeatedMessage(&message, field, i));
  return limited;
}

}  // namespace

bool keepInBounds(Message& message) {
  std::vector<const FieldDescriptor*> present;
  message.GetReflection()->ListFields(message, &present);
  bool limited = false;
  for (const FieldDescriptor* field : present) {
    switch (field->cpp_type()) {
      case FieldDescriptor::CPPTYPE_INT32:
        limited |= limitField(message, field, &Reflection::GetInt32, &Reflection::SetInt32);
        break;
      case FieldDescriptor::CPPTYPE_INT64:
        limited |= limitField(message, field, &Reflection::GetInt64, &Reflection::SetInt64);
        break;
      case FieldDescriptor::CPPTYPE_DOUBLE:
        limited |= limitField(message, field, &Reflection::GetDouble, &Reflection::SetDouble);
        break;
      case FieldDescriptor::CPPTYPE_MESSAGE:
        limited |= limitRecords(message, field);
        break;
      default:
        break;
    }
  }
  return limited;
}
