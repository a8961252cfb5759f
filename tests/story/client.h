#pragma once

#include <filesystem>
#include <string>

#include "app/app.h"
#include "server/control.h"

// The game as a story plays it. Time moves by frames, and only after all has arrived that the server owes by
// then, so that a slow machine plays the same story as a fast one.
class Client {
 public:
  Client(const App::Options& options, LocalServer& server) : server_(server), game_(options) {}

  void start() { game_.startApp(); }
  void frame();

 private:
  void awaitWeb();
  void awaitGameServer();

  LocalServer& server_;
  App game_;
  std::size_t told_ = 0;    // of the client's bytes
  std::int64_t next_ = -1;  // when the server has something to say by itself
};
