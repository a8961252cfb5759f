#pragma once

#include <exception>
#include <filesystem>
#include <string>

#include "engine/entry.h"
#include "engine/the.h"
#include "zarn/format.h"

namespace zarn {

struct Place {
  const char* file;
  int line;
  const char* function;
};

// The developers' log, and the one place where errors end: whatever is thrown below a call from the engine is
// written here with its stack trace, and the game goes on.
class DebugLog {
 public:
  struct Options {
    bool open = false;             // development mode, or a server on this machine
    bool showPlaces = false;       // each line is preceded by the place that wrote it
    std::filesystem::path errors;  // the folder of log.txt and crash.txt, which get the errors too
  };
  explicit DebugLog(Options options);  // begins the two files again
  DebugLog(const DebugLog&) = delete;
  ~DebugLog();

  bool isOpen() const { return options_.open; }
  void open() { options_.open = true; }

  void write(const std::string& text, const Place& place);

 private:
  void report(const char* entry, const std::exception& error);

  Options options_;
  ErrorHandler earlier_;
};

// The first value of a log line, which knows where the line is written.
struct LogStart {
  template <class T>
  LogStart(const T& value, Place place = {__builtin_FILE(), __builtin_LINE(), __builtin_FUNCTION()})
      : value(value), place(place) {}

  Arg value;
  Place place;
};

}  // namespace zarn

inline constexpr The<zarn::DebugLog> debugLog;

// A line for developers. While the log is closed, as it is for players, nothing is even formatted.
//
//   vellog("Downloading:", percent);
//   vellog("need a function [%s] in service [%s]", method, service);
//   vellog("LinkServerFail", reply);  // a message or JSON is dumped, its secrets masked
//
// Never log a token, a session, a password, an address with its query or the body of a login's reply.
template <class... Args>
void vellog(const zarn::LogStart& first, const Args&... rest) {
  if (debugLog && debugLog->isOpen())
    debugLog->write(zarn::sputs(first.value, {zarn::Arg(rest)...}), first.place);
}
