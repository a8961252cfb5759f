/*
 * Parses text within limits of size and depth and reads single fields. The readers use find, which
 * gives end() on a value that is no object, so lookups can be chained or made on null.
 */
#include "isolated/serverjson.h"

#include <utility>

#include "engine/json.h"
#include "zarn/format.h"

namespace serverjson {

Json parse(const std::string& text) {
  if (text.size() > kMostBytes) return nullptr;
  Json document = Json::parse(text, nullptr, /*allow_exceptions=*/false);
  if (isTooDeep(document)) return nullptr;
  return document;
}

const Json& object(const Json& part, const std::string& field) {
  // Static, because a reference to it leaves the function. A reference to a found field points
  // into `part` and lasts no longer than that.
  static const Json none = Json::object();
  const auto found = part.find(field);
  return found != part.end() && found->is_object() ? *found : none;
}

std::string text(const Json& part, const std::string& field) {
  const auto found = part.find(field);
  return found != part.end() && found->is_string() ? found->get<std::string>() : "";
}

std::string anyText(const Json& part, const std::string& field) {
  const auto found = part.find(field);
  // A number or boolean becomes its JSON text, 12 giving "12".
  if (found == part.end() || found->is_structured() || found->is_null()) return "";
  return found->is_string() ? found->get<std::string>() : found->dump();
}

std::optional<int> number(const Json& part, const std::string& field) {
  // Going through the text makes 7 and "7" alike. A value beyond int, such as 3000000000, gives
  // nothing instead of being cut.
  const auto number = zarn::Arg(anyText(part, field)).whole();
  return number && std::in_range<int>(*number) ? std::optional<int>(*number) : std::nullopt;
}

}  // namespace serverjson
