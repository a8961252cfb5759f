#pragma once

#include <exception>
#include <string>

namespace zarn {

// Where `error` was thrown and who had called, one line a call, innermost first; empty when a later one has
// been thrown since.
std::string traceOf(const std::exception& error);

}  // namespace zarn
