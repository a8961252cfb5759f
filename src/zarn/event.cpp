/*
 * Writes an event's name as text, and turns a body of the wrong type into an Error naming both
 * types.
 */
#include "zarn/event.h"

namespace zarn {

std::string toText(const EventName& name) {
  return name.code ? std::to_string(name.code) : std::string(name.text);
}

void Notification::failBody(const std::type_info& expected) const {
  throw Error(toText(name) + " carries a " + (type_ ? type_->name() : "void") + ", its listener expects a " +
              expected.name());
}

}  // namespace zarn
