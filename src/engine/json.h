#pragma once

#include <nlohmann/json.hpp>
#include <string>

// A file that people write, which may have comments. A fault in it throws a nlohmann::json::exception.
inline nlohmann::json parseCommented(const std::string& text) {
  return nlohmann::json::parse(text, nullptr, /*allow_exceptions=*/true, /*ignore_comments=*/true);
}
