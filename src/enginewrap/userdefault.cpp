/*
 * Holds the settings in a map that is filled from the file once, at construction. Reading a key
 * only looks at the map; setting one, or removing one that exists, rewrites the whole file from
 * it. Numbers are stored as text and go through the same path.
 */
#include "enginewrap/userdefault.h"

#include <cstdint>
#include <cstdio>
#include <cstdlib>
#include <nlohmann/json.hpp>
#include <sstream>
#include <system_error>

#include "engine/filelock.h"
#include "engine/log.h"

using nlohmann::json;

namespace {

constexpr std::size_t kSum = 8;  // digits

// The cast to a byte makes the sum the same whether char is signed or not. Leading zeros keep it
// at exactly `kSum` digits, on which `read` relies to split the line.
std::string checkSum(std::string_view text) {
  std::uint32_t sum = 2166136261U;  // FNV-1a
  for (const char c : text) sum = (sum ^ static_cast<std::uint8_t>(c)) * 16777619U;
  char digits[kSum + 1];
  std::snprintf(digits, sizeof digits, "%08x", sum);
  return digits;
}

}  // namespace

UserDefault::UserDefault(std::filesystem::path file, const FileLock* lock)
    : file_(std::move(file)), lock_(lock) {
  try {
    read();
  } catch (const std::system_error& error) {
    logLine(error.what());
    // From here on `write` refuses, so the unread file isn't replaced by an almost empty map.
    wasRead_ = false;
  }
}

void UserDefault::read() {
  // A missing file counts as an empty one, so `wasRead_` stays true and the first change creates
  // it.
  std::istringstream lines(readIfThere(file_).value_or(""));
  for (std::string line; std::getline(lines, line);) {
    if (line.empty()) continue;
    const std::string entry = line.size() > kSum ? line.substr(kSum + 1) : "";
    // Parsing without exceptions yields a discarded value for bad JSON. Like the null for a wrong
    // sum, it is no array and ends up in the log.
    const json pair = checkSum(entry) == line.substr(0, kSum) ? json::parse(entry, nullptr, false) : json();
    if (pair.is_array() && pair.size() == 2 && pair[0].is_string() && pair[1].is_string()) {
      values_[pair[0]] = pair[1];
    } else {
      logLine("damaged line in " + file_.filename().string());
    }
  }
}

bool UserDefault::write() const {
  if (!wasRead_ || (lock_ && !lock_->isHeld())) return false;
  std::string lines;
  for (const auto& value : values_) {
    // A pair becomes an array of two strings. JSON escapes line ends inside them, so an entry
    // stays on one line, and bytes that aren't UTF-8 are replaced instead of throwing.
    const std::string entry = json(value).dump(-1, ' ', false, json::error_handler_t::replace);
    lines += checkSum(entry) + " " + entry + "\n\n";  // a broken line end doesn't damage the next key
  }
  return replaceFile(file_, lines);
}

std::string UserDefault::GetStringForKey(const std::string& key) const {
  const auto value = values_.find(key);
  return value == values_.end() ? "" : value->second;
}

bool UserDefault::SetStringForKey(const std::string& key, const std::string& value) {
  // The map changes even when the write fails, so the new value holds until the program ends.
  values_[key] = value;
  return write();
}

std::optional<double> UserDefault::GetNumberForKey(const std::string& key) const {
  const std::string text = GetStringForKey(key);
  if (text.empty()) return 0;
  char* end = nullptr;
  const double number = std::strtod(text.c_str(), &end);
  // strtod stops at the first character that doesn't fit: "12x" leaves the x and gives nothing.
  return *end == '\0' ? std::optional(number) : std::nullopt;
}

bool UserDefault::SetNumberForKey(const std::string& key, double value) {
  char text[32];
  // Whole numbers come out without a decimal point, 5 as "5"; fractions keep 14 significant
  // digits.
  std::snprintf(text, sizeof text, "%.14g", value);
  return SetStringForKey(key, text);
}

void UserDefault::Remove(const std::string& key) {
  if (values_.erase(key)) write();
}
