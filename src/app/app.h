#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>

#include "config/build.h"
#include "engine/filelock.h"
#include "engine/the.h"
#include "isolated/phone.h"

// The game, from its window down to its last controller, for as long as the object lives. A process can make
// one after another; a later one finds nothing of the earlier ones except the files in their folder.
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
    double elapsed = 0;                 // seconds that a stepped clock has advanced at the start
    std::optional<std::uint64_t> seed;  // of the random numbers; without it every run has another one
    Build::Settings settings;           // changes to resource/conf.json
    Phone phone;
  };

  explicit App(const Options& options);
  ~App();

  void startApp();  // opens the first screen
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
