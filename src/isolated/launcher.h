#pragma once

#include <functional>

#include "engine/the.h"

// What happens before the game: the configuration document, the login at the store, the update. In
// development only the document.
class Launcher {
 public:
  // `boot` makes the game; it runs once, at the start of a frame.
  explicit Launcher(std::function<void()> boot) : boot_(std::move(boot)) {}

  void startApp();

 private:
  void startLogin();
  void loginCompleted();
  void boot();

  std::function<void()> boot_;
  bool loggedIn_ = false;
};

inline constexpr The<Launcher> launcher;
