/*
 * Writes developers' lines to the engine's log, and errors to that log and to two files. While a
 * DebugLog lives, its report() is the engine's error handler: it sends the error through vellog()
 * to write() and, if a folder is set, appends it to both files.
 */
#include "zarn/log.h"

#include <cstdio>
#include <ctime>
#include <fstream>

#include "engine/clock.h"
#include "engine/log.h"
#include "zarn/trace.h"

namespace zarn {

namespace {
constexpr const char* kErrorFiles[] = {"log.txt", "crash.txt"};
constexpr const char* kLine = "----------------------------------------";

std::string now() {
  const std::time_t time = gameClock->seconds();
  // ctime ends its text with a newline, so what follows it starts a new line.
  return std::ctime(&time);
}
}  // namespace

DebugLog::DebugLog(Options options) : options_(std::move(options)) {
  if (!options_.errors.empty()) {
    for (const char* file : kErrorFiles)
      std::ofstream(options_.errors / file) << kLine << "\nstart point" << std::string(29, '-') << "\n"
                                            << now() << kLine << "\n"
                                            << kLine << "\n";
  }
  // The handler holds `this`, so the destructor has to put the earlier one back.
  earlier_ =
      setErrorHandler([this](const char* entry, const std::exception& error) { report(entry, error); });
}

DebugLog::~DebugLog() { setErrorHandler(earlier_); }

void DebugLog::write(const std::string& text, const Place& place) {
  if (options_.showPlaces) std::printf("--%s:%d in function %s\n", place.file, place.line, place.function);
  logLine("[VEL_LOG] " + text);
}

void DebugLog::report(const char* entry, const std::exception& error) {
  if (!options_.open && options_.errors.empty()) return;
  const std::string message = std::string("VEL ERROR: ") + error.what() + "\n";
  const std::string trace = "stack traceback:\n" + traceOf(error) + "     in " + entry;
  // vellog drops these lines while the log is closed, yet the files below still get the error. A
  // "%s" in the message stays as it is, as no further values are given.
  for (const std::string& line : {std::string(kLine), message, trace, std::string(kLine)}) vellog(line);
  if (options_.errors.empty()) return;
  for (const char* file : kErrorFiles)
    std::ofstream(options_.errors / file, std::ios::app) << kLine << "\n"
                                                         << message << trace << "\n"
                                                         << kLine << "\n";
}

}  // namespace zarn
