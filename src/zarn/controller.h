#pragma once

#include <string>

#include "zarn/facade.h"

// The base class of controllers, which open, update and close a feature's screens. It says once, in its
// constructor, what it listens to and how it answers; a handler takes the body, the body and the kind, or
// nothing.
//
//   class CopyController : public BaseController {
//    public:
//     CopyController() : BaseController("copyController2013-02-17") {
//       on(Event::EVENT_COPY_SHOW, [this](const CopyShow& show) { pane_.Show(show.copy_id); });
//       on(Event::EVENT_COPY_HIDE, [this] { pane_.Hide(); });
//       on(opcode::MANOR_BUILDING_UPGRADE, [this](const auto& result, std::string_view kind) { ... });
//     }
//   };
class BaseController {
 public:
  BaseController(const BaseController&) = delete;
  virtual ~BaseController();

 protected:
  // Names are unique: a second controller of the same name is an error.
  explicit BaseController(std::string name);

  template <class Body, class Handler>
  void on(const zarn::Event<Body>& event, Handler handler) {
    appFacade->registerObserver(event.name, this, zarn::listener<Body>(std::move(handler)));
  }

  // Opens the window that answers `show`, or closes it if it is the one open; any other that was opened so
  // closes first. A window closes on the event of the same name with HIDE for SHOW.
  template <class Body>
  void toggleWindow(const zarn::Event<Body>& show, const std::type_identity_t<Body>& body = {}) {
    if (hideWindows(show.name)) return;
    notify(show, body);
    appFacade->openWindows.push_back(show.name);
  }
  void toggleWindow(const zarn::Event<>& show);
  void toggleWindow() { hideWindows({}); }  // closes whatever is open

  // Tells `hide` and forgets the open window; without an event, it only forgets.
  template <class Body>
  void closeWindow(const zarn::Event<Body>& hide, const std::type_identity_t<Body>& body = {}) {
    notify(hide, body);
    closeWindow();
  }
  void closeWindow(const zarn::Event<>& hide);
  void closeWindow() { appFacade->openWindows.clear(); }

 private:
  bool hideWindows(const zarn::EventName& wanted);  // true when `wanted` was among them

  std::string name_;
};
