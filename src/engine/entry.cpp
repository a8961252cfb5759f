/*
 * Keeps one replaceable error handler for the program and, for each thread, a pointer to the list
 * of objects that must outlive the outermost entry. The first EntryScope on a thread lends its
 * list to those nested inside it.
 */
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

thread_local std::vector<std::shared_ptr<void>>* keeping = nullptr;  // the list of the outermost entry
}  // namespace

EntryScope::EntryScope() {
  if (!keeping) keeping = &kept_;
}

EntryScope::~EntryScope() {
  // Only the scope that set the pointer clears it, before its list is destroyed, so a dying object
  // can't add to that list.
  if (keeping == &kept_) keeping = nullptr;
}

void keepDuringEntry(std::shared_ptr<void> object) {
  if (keeping) keeping->push_back(std::move(object));
}

ErrorHandler setErrorHandler(ErrorHandler next) { return std::exchange(handler(), std::move(next)); }

void reportError(const char* entry, const std::exception& error) { handler()(entry, error); }
