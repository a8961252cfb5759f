#pragma once

#include <nlohmann/json.hpp>
#include <string>

// A file that people write, which may have comments. A fault in it throws a nlohmann::json::exception.
nlohmann::json parseCommented(const std::string& text);

// Whoever goes through a value calls himself for each level, so one that is nested without end ends the
// program. No file and no message of the game comes near the limit.
bool isTooDeep(const nlohmann::json& value);
