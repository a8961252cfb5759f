#pragma once

#include <nlohmann/json.hpp>
#include <optional>
#include <string>

// JSON that a server has sent. It may say anything, so what is missing in it, or of another kind than asked
// for, counts as nothing.
//
//   const auto reply = serverjson::parse(body);
//   showNotice(serverjson::text(serverjson::object(reply, "param"), "content"));
namespace serverjson {

using Json = nlohmann::json;

inline constexpr std::size_t kMostBytes = 2 << 20;  // of any document of the game

Json parse(const std::string& text);  // null when it is no JSON, or too large or too deep

const Json& object(const Json& part, const std::string& field);  // or an empty one
std::string text(const Json& part, const std::string& field);    // or ""

// Some servers write numbers as texts, or texts as numbers: these take either.
std::string anyText(const Json& part, const std::string& field);
std::optional<int> number(const Json& part, const std::string& field);

}  // namespace serverjson
