/*
 * Parses JSON with comments and refuses what is nested too deep.
 */
#include "engine/json.h"

#include <algorithm>

using nlohmann::json;

static constexpr int kMostLevels = 32;

static bool isDeeper(const json& part, int levels) {
  if (!part.is_structured()) return false;
  const auto deeper = [levels](const auto& inner) { return isDeeper(inner, levels - 1); };
  // Counts down by one for each level, so 32 arrays within each other pass and a 33rd is too deep,
  // even an empty one.
  return levels == 0 || std::any_of(part.begin(), part.end(), deeper);
}

bool isTooDeep(const json& value) { return isDeeper(value, kMostLevels); }

json parseCommented(const std::string& text) {
  json value = json::parse(text, nullptr, /*allow_exceptions=*/true, /*ignore_comments=*/true);
  if (isTooDeep(value)) throw json::other_error::create(501, "nested too deep", &value);
  return value;
}
