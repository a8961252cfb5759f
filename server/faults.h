#pragma once

#include <string>
#include <vector>

#include "engine/the.h"

// Something that goes wrong with a message of the game or a web request. With a request of the client it
// applies to the reply.
struct Fault {
  enum Kind { none, drop, slow, hurry, refuse, garble, twist, close };

  Kind kind = none;
  double seconds = 0;  // slow
  int code = 0;        // refuse; 0 where none was named
  std::string text;    // garble: what a web server says instead
};

// The faults that were ordered.
class Faults {
 public:
  Faults();

  void order(Fault::Kind kind, std::string rest);  // "role.Login 3 always"
  // The fault for the next message of this name. Those of the game are of the kind "request" or "reply".
  Fault take(const std::string& name, std::string_view kind = {});
  void clear() { ordered_.clear(); }

 private:
  struct Ordered {
    std::string name;  // "role.Login", or "role" for the whole namespace
    Fault fault;
    bool always;
  };

  std::vector<Ordered> ordered_;
};

inline constexpr The<Faults> faults;
