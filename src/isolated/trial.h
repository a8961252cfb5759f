#pragma once

#include <filesystem>
#include <utility>

#include "engine/the.h"
#include "engine/timers.h"

// Whether the game gets as far as the login screen with the packages that it has installed. One that ends it
// before it can ask for the next one would end it for good, so after two such starts in a row the game goes
// back to its own files.
//
// Who dies can't say so any more. The file therefore has a byte for each start that has failed, and one while
// the present start is at risk.
class Trial {
 public:
  explicit Trial(std::filesystem::path file) : file_(std::move(file)) {}
  ~Trial() { rest(); }  // the player has left

  bool hasFailed() const;  // twice in a row

  void begin();     // what is installed will now be used
  void rest();      // the game waits for the network or the player, and who ends it now has other reasons
  void restSoon();  // after a second, when all that the screen shows has been drawn
  void passSoon();  // the same, and the login screen is there
  void fail();      // the game can't begin, though the program lives
  void forget();    // from now on something else is installed

 private:
  void pass();
  void later(void (Trial::*end)());

  std::filesystem::path file_;
  bool atRisk_ = false;
  Timers::Handle timer_ = 0;
};

inline constexpr The<Trial> trial;
