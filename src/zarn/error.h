#pragma once

#include <stdexcept>

namespace zarn {

// A broken promise: a call that the program itself got wrong. It ends the work of the engine's present call,
// is logged there with its stack trace, and the game carries on.
class Error : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

}  // namespace zarn
