/*
 * Keeps listeners by event name and calls them in the order of registration, while they may add or
 * remove listeners themselves.
 */
#include "zarn/facade.h"

#include <algorithm>

#include "engine/entry.h"
#include "zarn/model.h"

namespace zarn {

void Facade::notifyObservers(const Notification& notification) {
  const auto found = observers_.find(notification.name);
  if (found == observers_.end()) return;
  auto& observers = found->second;
  // The count is taken first, so a listener added during the call waits for the next one; a
  // deque's push_back leaves the running listener where it is.
  for (std::size_t i = 0, count = observers.size(); i < count; ++i) {
    if (observers[i].context) observers[i].listener(notification);
  }
}

void Facade::notifyEveryObserver(const Notification& notification) {
  auto& observers = observers_[notification.name];
  for (std::size_t i = 0, count = observers.size(); i < count; ++i) {
    if (observers[i].context) enter("notification", [&] { observers[i].listener(notification); });
  }
}

void Facade::registerObserver(const EventName& name, const void* context, Listener listener) {
  observers_[name].push_back({context, std::move(listener)});
}

void Facade::removeObservers(const void* context) {
  for (auto& [name, observers] : observers_) {
    for (auto& observer : observers) {
      if (observer.context == context) observer.context = nullptr;
    }
  }
}

bool Facade::registerController(const std::string& name) { return controllers_.insert(name).second; }

void Facade::removeController(const std::string& name) { controllers_.erase(name); }

void Facade::clearModels() {
  // clear() must neither make nor destroy a model, which would change the vector under this loop.
  for (BaseModel* model : models_) model->clear();
}

}  // namespace zarn
