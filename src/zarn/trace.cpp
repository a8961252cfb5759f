#include "zarn/trace.h"

#include <backtrace.h>
#include <cxxabi.h>
#include <dlfcn.h>

#include <array>
#include <cstdlib>
#include <memory>

#include "zarn/format.h"

// By the time an error is caught, the calls that led to it are gone. So every throw of the program passes
// here first, which notes the addresses of its callers; their names are looked up only if somebody asks.
namespace {

struct {
  const void* thrown = nullptr;
  std::array<std::uintptr_t, 48> calls{};
  std::size_t depth = 0;
} thread_local last;

backtrace_state* symbols() {
  static backtrace_state* const state = backtrace_create_state(nullptr, true, nullptr, nullptr);
  return state;
}

int noteCall(void*, std::uintptr_t address) {
  last.calls[last.depth++] = address;
  return last.depth == last.calls.size();
}

std::string functionName(const char* symbol) {
  if (!symbol) return "C++";
  const std::unique_ptr<char, decltype(&std::free)> name(
      abi::__cxa_demangle(symbol, nullptr, nullptr, nullptr), &std::free);
  return name ? name.get() : symbol;
}

void ignoreFault(void*, const char*, int) {}

void noteSymbol(void* out, std::uintptr_t, const char* symbol, std::uintptr_t, std::uintptr_t) {
  *static_cast<const char**>(out) = symbol;
}

int writeCall(void* out, std::uintptr_t address, const char* file, int line, const char* function) {
  if (!file) return 0;
  // Line tables name only the functions that take part in inlining.
  if (!function) backtrace_syminfo(symbols(), address, noteSymbol, ignoreFault, &function);
  static_cast<std::string*>(out)->append(
      zarn::format("     [%s]:%d in function %s\n", file, line, functionName(function)));
  return 0;
}

}  // namespace

void __cxxabiv1::__cxa_throw(void* thrown, std::type_info* type, void (*destroy)(void*)) {
  last.thrown = thrown;
  last.depth = 0;
  backtrace_simple(symbols(), 1, noteCall, ignoreFault, nullptr);
  static const auto next = reinterpret_cast<decltype(&__cxa_throw)>(dlsym(RTLD_NEXT, "__cxa_throw"));
  next(thrown, type, destroy);
  std::abort();
}

std::string zarn::traceOf(const std::exception& error) {
  std::string trace;
  if (dynamic_cast<const void*>(&error) != last.thrown) return trace;
  for (std::size_t i = 0; i < last.depth; ++i)
    backtrace_pcinfo(symbols(), last.calls[i], writeCall, ignoreFault, &trace);
  return trace;
}
