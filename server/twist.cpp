/*
 * Makes spoiled variants of one message, each with a single field twisted. collect gathers the
 * path to every field that is present, going down into nested messages; make copies the message,
 * follows one path and twists its last field; name describes the same variant in words. An index
 * stands for a path and a way together, so make and name have to split it alike.
 */
#include "twist.h"

#include <algorithm>
#include <array>
#include <limits>

#include "message/codec.h"

using google::protobuf::FieldDescriptor;
using google::protobuf::Message;

namespace {

// The place in this list is the number of the way; the constants and kNumbers below follow the
// same order.
constexpr std::array kNames{"absent", "zero", "negative", "huge", "unknown"};
constexpr int kAbsent = 0, kZero = 1, kHuge = 3;
constexpr std::array<std::int64_t, 5> kNumbers{0, 0, -1, std::numeric_limits<std::int64_t>::max(), 987654};
constexpr int kLongList = 100;

template <class Number>
Number cut(std::int64_t number) {
  return static_cast<Number>(std::min<std::int64_t>(number, std::numeric_limits<Number>::max()));
}

std::string textFor(int way) {
  // Zero becomes an empty text and huge one of 3000 characters; the others are the number written
  // out, such as "-1".
  return way == kZero ? "" : way == kHuge ? std::string(3000, '9') : std::to_string(kNumbers[way]);
}

// A list loses all its elements but one, which is twisted; a huge one has its first element many times.
void twist(Message& message, const FieldDescriptor* field, int way) {
  using R = google::protobuf::Reflection;
  const R& fields = *message.GetReflection();
  const bool list = field->is_repeated();
  // Copied before ClearField destroys the original. Element 0 exists because collect lists only
  // fields that are present, and a list is present only when it has elements.
  std::unique_ptr<Message> first;
  if (field->cpp_type() == FieldDescriptor::CPPTYPE_MESSAGE && list && way == kHuge) {
    first.reset(fields.GetRepeatedMessage(message, field, 0).New());
    first->CopyFrom(fields.GetRepeatedMessage(message, field, 0));
  }
  fields.ClearField(&message, field);
  // The field is cleared already, which is all that absent asks for.
  if (way == kAbsent) return;
  const std::int64_t number = kNumbers[way];
  switch (field->cpp_type()) {
    case FieldDescriptor::CPPTYPE_INT32:
      return (fields.*(list ? &R::AddInt32 : &R::SetInt32))(&message, field, cut<std::int32_t>(number));
    case FieldDescriptor::CPPTYPE_INT64:
      return (fields.*(list ? &R::AddInt64 : &R::SetInt64))(&message, field, number);
    case FieldDescriptor::CPPTYPE_DOUBLE:
      return (fields.*(list ? &R::AddDouble : &R::SetDouble))(&message, field, static_cast<double>(number));
    case FieldDescriptor::CPPTYPE_BOOL:
      return (fields.*(list ? &R::AddBool : &R::SetBool))(&message, field, number != 0);
    case FieldDescriptor::CPPTYPE_STRING:
      return list ? fields.AddString(&message, field, textFor(way))
                  : fields.SetString(&message, field, textFor(way));
    case FieldDescriptor::CPPTYPE_MESSAGE:
      // A single message has no number to twist, so each way but absent leaves it present and
      // empty.
      if (!list) return void(fields.MutableMessage(&message, field));
      // A huge list gets kLongList copies of its old first element; the other ways leave one empty
      // element.
      for (int count = first ? kLongList : 1; count > 0; --count) {
        Message* element = fields.AddMessage(&message, field);
        if (first) element->CopyFrom(*first);
      }
      return;
    // Fields of other types, such as enums, stay cleared whatever the way.
    default:
      return;
  }
}

}  // namespace

void Twists::collect(const Message& message, const Path& above) {
  const auto* fields = message.GetReflection();
  std::vector<const FieldDescriptor*> present;
  fields->ListFields(message, &present);
  for (const FieldDescriptor* field : present) {
    paths_.push_back(above);
    paths_.back().push_back(field);
    if (field->cpp_type() != FieldDescriptor::CPPTYPE_MESSAGE) continue;
    // A copy, because the recursion adds to paths_ and may move its elements while it still reads
    // the path above.
    const Path path = paths_.back();
    // Only the first element of a list is followed, and make takes the same one.
    collect(field->is_repeated() ? fields->GetRepeatedMessage(message, field, 0)
                                 : fields->GetMessage(message, field),
            path);
  }
}

std::unique_ptr<Message> Twists::make(int index) const {
  std::unique_ptr<Message> copy(message_.New());
  copy->CopyFrom(message_);
  // The quotient picks the path and the remainder the way. With five ways, index 12 is the third
  // path, twisted to negative.
  const Path& path = paths_[index / kWays];
  Message* place = copy.get();
  // Stops at the message that holds the last field, since twist needs the holder. The walk is on
  // the copy, so message_ stays whole for the next variant.
  for (const FieldDescriptor* field : std::span(path).first(path.size() - 1)) {
    const auto* fields = place->GetReflection();
    place = field->is_repeated() ? fields->MutableRepeatedMessage(place, field, 0)
                                 : fields->MutableMessage(place, field);
  }
  twist(*place, path.back(), index % kWays);
  return copy;
}

std::string Twists::name(int index) const {
  std::string name = messageName(*message_.GetDescriptor());
  // The sign is a space before the first field and a dot before the later ones, as in "MESSAGE
  // outer.inner huge".
  for (char sign = ' '; const FieldDescriptor* field : paths_[index / kWays])
    name += std::exchange(sign, '.') + field->name();
  return name + " " + kNames[index % kWays];
}
