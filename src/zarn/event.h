#pragma once

#include <compare>
#include <string_view>

namespace zarn {

// What a notification is called: a text, or the operation code of a request. The code 15 and the text "15" are two
// names.
struct EventName {
  std::string_view text;
  int code = 0;

  friend constexpr auto operator<=>(const EventName&, const EventName&) = default;
};

// A notification's name together with the one type of body that it carries; void for none. Declared once, beside the
// model that owns it. The text must outlive the program's run, as a literal does.
//
//   namespace Event {
//   inline constexpr zarn::Event<CopyShow> EVENT_COPY_SHOW{"Event.EVENT_COPY_SHOW"};
//   }
template <class Body = void>
struct Event {
  constexpr explicit Event(std::string_view text) : name{text, 0} {}
  constexpr explicit Event(int code) : name{{}, code} {}

  EventName name;
};

}  // namespace zarn
