#include "engine/entry.h"

#include <string>
#include <utility>

#include "engine/log.h"

namespace {
ErrorHandler& handler() {
  static ErrorHandler current = [](const char* entry, const std::exception& error) {
    logLine(std::string("error in ") + entry + ": " + error.what());
  };
  return current;
}
}  // namespace

ErrorHandler setErrorHandler(ErrorHandler next) { return std::exchange(handler(), std::move(next)); }

void reportError(const char* entry, const std::exception& error) { handler()(entry, error); }
