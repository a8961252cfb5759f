/*
 * Clamps the int32, int64 and double fields of a message in place, through protobuf's reflection.
 * keepInBounds() picks the handler by field type: numbers go to limitField(), and nested messages
 * to limitRecords(), which calls keepInBounds() again for each of them. The bound follows from the
 * type and, for integers, from whether the field's name looks like that of an id.
 */
#include "message/bounds.h"

#include <google/protobuf/reflection.h>

#include <cmath>
#include <vector>

using google::protobuf::FieldDescriptor;
using google::protobuf::Message;
using google::protobuf::Reflection;

namespace {

// 2e9 still fits into an int32. 1e19 lies above the largest int64, about 9.2e18, so long ids pass
// unchanged and that bound is never cast back.
constexpr double kMostId = 2e9, kMostLongId = 1e19, kMostInt = 1e8, kMostLong = 1e15, kMostDouble = 1e9;

// Ids are never added or multiplied, and those of another server may be long.
bool isId(const FieldDescriptor* field) {
  const auto& name = field->name();
  return name.ends_with("id") || name.ends_with("ids") || name == "from" || name == "key";
}

double mostOf(const FieldDescriptor* field) {
  if (field->cpp_type() == FieldDescriptor::CPPTYPE_INT32) return isId(field) ? kMostId : kMostInt;
  if (field->cpp_type() == FieldDescriptor::CPPTYPE_INT64) return isId(field) ? kMostLongId : kMostLong;
  return kMostDouble;
}

template <class Number>
Number limited(Number value, double most) {
  // Converted before std::abs(), which would overflow for the least integer. An int32 of 250000000
  // that is no id becomes 100000000, and NaN, which fails both comparisons, becomes -most.
  if (std::abs(static_cast<double>(value)) <= most) return value;
  return static_cast<Number>(value > 0 ? most : -most);  // also for NaN
}

template <class Number>
void limitField(Message& message, const FieldDescriptor* field,
                Number (Reflection::*get)(const Message&, const FieldDescriptor*) const,
                void (Reflection::*set)(Message*, const FieldDescriptor*, Number) const) {
  const Reflection& fields = *message.GetReflection();
  const double most = mostOf(field);
  if (!field->is_repeated())
    return (fields.*set)(&message, field, limited((fields.*get)(message, field), most));
  const auto list = fields.GetMutableRepeatedFieldRef<Number>(&message, field);
  for (int i = 0; i < list.size(); ++i) list.Set(i, limited(list.Get(i), most));
}

void limitRecords(Message& message, const FieldDescriptor* field) {
  const Reflection& fields = *message.GetReflection();
  if (!field->is_repeated()) return keepInBounds(*fields.MutableMessage(&message, field));
  for (int i = 0; i < fields.FieldSize(message, field); ++i)
    keepInBounds(*fields.MutableRepeatedMessage(&message, field, i));
}

}  // namespace

void keepInBounds(Message& message) {
  std::vector<const FieldDescriptor*> present;
  // Lists only fields that are set, so the setters and MutableMessage() don't bring absent ones
  // into being.
  message.GetReflection()->ListFields(message, &present);
  for (const FieldDescriptor* field : present) {
    switch (field->cpp_type()) {
      case FieldDescriptor::CPPTYPE_INT32:
        limitField(message, field, &Reflection::GetInt32, &Reflection::SetInt32);
        break;
      case FieldDescriptor::CPPTYPE_INT64:
        limitField(message, field, &Reflection::GetInt64, &Reflection::SetInt64);
        break;
      case FieldDescriptor::CPPTYPE_DOUBLE:
        limitField(message, field, &Reflection::GetDouble, &Reflection::SetDouble);
        break;
      case FieldDescriptor::CPPTYPE_MESSAGE:
        limitRecords(message, field);
        break;
      default:
        break;
    }
  }
}
