#pragma once

#include <compare>
#include <concepts>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>

#include "zarn/error.h"

// An event ties a name to the one type of body that it carries. It is declared once, beside the model that
// owns it:
//
//   struct CopyShow { int copy_id = 0; };
//
//   namespace Event {
//   inline constexpr zarn::Event<CopyShow> EVENT_COPY_SHOW{"Event.EVENT_COPY_SHOW"};
//   inline constexpr zarn::Event<> EVENT_COPY_HIDE{"Event.EVENT_COPY_HIDE"};
//   }
//
// Controllers hear of it with on() (zarn/controller.h) and everybody tells it with notify() (zarn/facade.h);
// screens tell it to their own controller with Dispatch() (zarn/subject.h).
namespace zarn {

// What a notification is called: a text, or the operation code of a request. The code 15 and the text "15"
// are two names.
struct EventName {
  std::string_view text;
  int code = 0;

  friend constexpr auto operator<=>(const EventName&, const EventName&) = default;
};

// The text must outlive the program's run, as a literal does.
template <class Body = void>
struct Event {
  constexpr explicit Event(std::string_view text) : name{text, 0} {}
  constexpr explicit Event(int code) : name{{}, code} {}

  EventName name;
};

// What every event named by an operation code carries: the server's answer to the request that bore the code.
struct OpcodeResult {
  int opcode = 0;
  int retcode = 0;
};

// An event on its way to those who listen. It lives only as long as the call that sends it.
class Notification {
 public:
  // Without a body, every listener gets an empty one of the type that it expects.
  explicit Notification(EventName name, std::string_view kind = "nil") : name(name), kind(kind) {}

  template <class Body>
  Notification(EventName name, const Body& body, std::string_view kind)
      : name(name), kind(kind), body_(&body), type_(&typeid(Body)) {}

  EventName name;
  std::string_view kind;  // a label that only sender and listener understand

  // Calls `handler` with as much as it takes: nothing, the body, or the body and the kind.
  template <class Body, class Handler>
  void deliver(Handler& handler) const {
    if constexpr (std::is_void_v<Body>) {
      if (body_) failBody(typeid(void));
      if constexpr (std::invocable<Handler&, std::string_view>) {
        handler(kind);
      } else {
        handler();
      }
    } else {
      if (!body_) return call(handler, Body{});
      if (*type_ != typeid(Body)) failBody(typeid(Body));
      call(handler, *static_cast<const Body*>(body_));
    }
  }

 private:
  template <class Body, class Handler>
  void call(Handler& handler, const Body& body) const {
    if constexpr (std::invocable<Handler&, const Body&, std::string_view>) {
      handler(body, kind);
    } else if constexpr (std::invocable<Handler&, const Body&>) {
      handler(body);
    } else {
      handler();
    }
  }

  [[noreturn]] void failBody(const std::type_info& expected) const;

  const void* body_ = nullptr;
  const std::type_info* type_ = nullptr;
};

// "Event.EVENT_COPY_SHOW", or "15" for an operation code.
std::string toText(const EventName& name);

// A listener of any one event, made of a handler for that event's type of body.
using Listener = std::function<void(const Notification&)>;

template <class Body, class Handler>
Listener listener(Handler handler) {
  return [handler = std::move(handler)](const Notification& sent) mutable {
    sent.template deliver<Body>(handler);
  };
}

}  // namespace zarn
