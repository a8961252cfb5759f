#pragma once

#include <deque>
#include <map>
#include <set>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/the.h"
#include "zarn/event.h"

class BaseModel;

namespace zarn {

// Delivers notifications to the controllers that listen, at once and in the order in
// which the controllers were made. notify(), BaseController and BaseModel are its public face; the boot makes
// the one facade before any of them.
class Facade {
 public:
  // Calls every listener of that name that exists now. An error in one of them ends the call.
  void notifyObservers(const Notification& notification);
  // The same, but an error is reported and the other listeners are still called.
  void notifyEveryObserver(const Notification& notification);

  // `context` is whom the listener belongs to and with whom it goes.
  void registerObserver(const EventName& name, const void* context, Listener listener);
  void removeObservers(const void* context);

  // False when a controller of that name exists.
  bool registerController(const std::string& name);
  void removeController(const std::string& name);

  // For a new login: the models forget the server's state, in the order in which they were made.
  void clearModels();
  void registerModel(BaseModel* model) { models_.push_back(model); }
  void removeModel(BaseModel* model) { std::erase(models_, model); }

  // The windows that toggleWindow() has opened, of all controllers together.
  std::vector<EventName> openWindows;

 private:
  struct Observer {
    const void* context;  // null once it has been removed
    Listener listener;
  };

  // A listener may make others and remove any, itself included: so nothing moves and nothing is erased.
  std::map<EventName, std::deque<Observer>> observers_;
  std::set<std::string> controllers_;
  std::vector<BaseModel*> models_;
};

}  // namespace zarn

inline constexpr The<zarn::Facade> appFacade;

// Tells all controllers that listen, before it returns:
//
//   notify(Event::EVENT_COPY_HIDE);
//   notify(Event::EVENT_COPY_SHOW, {.copy_id = 1001});
//   notify(opcode::MANOR_BUILDING_UPGRADE, {.opcode = 10, .retcode = 1}, "success");
template <class Body>
void notify(const zarn::Event<Body>& event, const std::type_identity_t<Body>& body = {},
            std::string_view kind = "nil") {
  appFacade->notifyObservers({event.name, body, kind});
}

inline void notify(const zarn::Event<>& event, std::string_view kind = "nil") {
  appFacade->notifyObservers(zarn::Notification(event.name, kind));
}
