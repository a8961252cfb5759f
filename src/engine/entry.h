#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

// Every call from the engine into the game's code (frame, timer, action, touch, message) goes through
// enter(). What is thrown inside is reported once, here, and the program carries on with the next entry.
using ErrorHandler = std::function<void(const char* entry, const std::exception& error)>;

// Replaces the handler, which at first writes a log line, and returns the earlier one.
ErrorHandler setErrorHandler(ErrorHandler handler);
void reportError(const char* entry, const std::exception& error);

// Holds `object` until the outermost enter() that is now running returns; outside of any, not at all.
void keepDuringEntry(std::shared_ptr<void> object);

class EntryScope {
 public:
  EntryScope();
  EntryScope(const EntryScope&) = delete;
  ~EntryScope();

 private:
  std::vector<std::shared_ptr<void>> kept_;
};

template <class F>
void enter(const char* entry, F&& body) {
  EntryScope scope;
  try {
    body();
  } catch (const std::exception& error) {
    reportError(entry, error);
  }
}

// Calls a copy of the listener, if there is one: it may set another in its place, or destroy what holds it.
template <class Listener, class... Args>
void tellListener(Listener listener, Args&&... args) {
  if (listener) listener(std::forward<Args>(args)...);
}
