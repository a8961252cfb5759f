#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>

#include "config/build.h"
#include "engine/filelock.h"
#include "engine/the.h"
#include "isolated/phone.h"

// The game, from its window down to its last controller, for as long as the object lives. One follows another
// in the same process without a trace of the former, except in its folder.
//
//   App game({.folder = "/tmp/player", .hidden = true, .stepped = true, .settings = {{"env", "develop"}}});
//   game.startApp();
//   while (!director->hasEnded()) game.frame();
class App {
 public:
  struct Options {
    std::filesystem::path folder;       // the player's: settings, packages, logs
    int width = 800, height = 480;      // of the window, in pixels
    bool hidden = false;                // no window and no sound
    bool stepped = false;               // time passes by frames alone, so that a run can be repeated exactly
    double elapsed = 0;                 // seconds that a stepped clock has behind it
    std::optional<std::uint64_t> seed;  // of chance; another one each time if not told
    Build::Settings settings;           // changes to resource/conf.json
    Phone phone;
  };

  explicit App(const Options& options);
  ~App();

  void startApp();  // shows the first picture; all the rest follows from it
  void frame();     // lets a frame pass and shows it, if there is a window
  void run();       // until the player leaves

 private:
  void makeSettings(const Options& options);
  void makeScreen(const Options& options);
  void makeLauncher();

  FileLock lock_;  // of the player's folder
  Owner owner_;
  bool hidden_;
};
