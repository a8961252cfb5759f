#include "engine/log.h"

#include <cstdio>
#include <utility>

namespace {
LogSink& sink() {
  static LogSink current = [](std::string_view text) {
    std::fprintf(stderr, "%.*s\n", static_cast<int>(text.size()), text.data());
  };
  return current;
}
}  // namespace

void logLine(std::string_view text) { sink()(text); }

LogSink setLogSink(LogSink next) { return std::exchange(sink(), std::move(next)); }
