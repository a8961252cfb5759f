#pragma once

#include <filesystem>
#include <string>

#include "app/app.h"
#include "engine/entry.h"
#include "server/control.h"

// The game as a story plays it. Time moves frame by frame. Before each frame everything has arrived that the
// server sends by then, so a slow machine plays the same story as a fast one.
class Client {
 public:
  Client(const App::Options& options, LocalServer& server);
  ~Client();

  void start() { game_.startApp(); }
  void frame();  // throws when the game has survived an error since the last one

  // The next error that the game survives may contain this text.
  void expectError(std::string text) { expected_ = std::move(text); }
  bool expectsError() const { return !expected_.empty(); }

  // Milliseconds that the frames of the game have taken, without waiting for the server.
  struct Cost {
    int frames = 0;
    double total = 0, slowest = 0;
  };
  Cost cost;
  static double threadMilliseconds();

 private:
  void awaitWeb();
  void awaitGameServer();

  LocalServer& server_;
  App game_;
  std::string error_, expected_;
  ErrorHandler earlier_;
};
