#pragma once

#include <stdexcept>

namespace zarn {

// A mistake of the program itself, such as a call with an impossible argument. It ends the engine's present
// call into the game and is logged there with its stack trace; then the game goes on.
class Error : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

}  // namespace zarn
