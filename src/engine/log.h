#pragma once

#include <functional>
#include <string>
#include <string_view>

// One line of the engine's own log, for faults that must show in every build. Game code logs through vellog.
void logLine(std::string_view text);

// Where the lines go; standard error at first. Returns the earlier sink.
using LogSink = std::function<void(std::string_view)>;
LogSink setLogSink(LogSink sink);
