#include "engine/log.h"

#include <algorithm>
#include <cctype>
#include <cstdio>
#include <string>
#include <utility>

namespace {
LogSink& sink() {
  static LogSink current = [](std::string_view text) {
    std::fprintf(stderr, "%.*s\n", static_cast<int>(text.size()), text.data());
  };
  return current;
}

// Names and texts from outside may hold codes that command a terminal.
bool isCommand(char c) { return std::iscntrl(static_cast<unsigned char>(c)) && c != '\n' && c != '\t'; }
}  // namespace

void logLine(std::string_view text) {
  std::string line(text);
  std::replace_if(line.begin(), line.end(), isCommand, '?');
  sink()(line);
}

LogSink setLogSink(LogSink next) { return std::exchange(sink(), std::move(next)); }
