#include "json.h"

#include <google/protobuf/util/json_util.h>

#include <algorithm>

#include "message/codec.h"
#include "zarn/text.h"

using google::protobuf::Message;

namespace {
std::string plain(const Json& value) { return value.is_string() ? value.get<std::string>() : value.dump(); }
}  // namespace

Json toJson(const Message& message) {
  google::protobuf::util::JsonPrintOptions options;
  options.preserve_proto_field_names = true;
  std::string text;
  if (const auto status = MessageToJsonString(message, &text, options); !status.ok())
    throw std::runtime_error(status.ToString());
  return Json::parse(text);
}

void change(Message& message, const Json& changes) {
  Json whole = toJson(message);
  whole.merge_patch(changes);
  const std::unique_ptr<Message> changed(message.New());
  if (const auto status = google::protobuf::util::JsonStringToMessage(whole.dump(), changed.get());
      !status.ok())
    throw std::runtime_error(messageName(*message.GetDescriptor()) + ": " + status.ToString());
  message.CopyFrom(*changed);
}

std::unique_ptr<Message> makeMessage(const std::string& name) {
  const auto* type = findMessage(name);
  if (!type) throw std::runtime_error("no message " + name);
  return std::unique_ptr<Message>(
      google::protobuf::MessageFactory::generated_factory()->GetPrototype(type)->New());
}

Json parseFields(const std::string& text) {
  if (text.starts_with('{')) return Json::parse(text);
  Json fields = Json::object();
  for (std::size_t at = 0; (at = text.find_first_not_of(' ', at)) != text.npos;) {
    const std::size_t equals = text.find('=', at);
    if (equals == text.npos) throw std::runtime_error("no field=value: " + text.substr(at));
    const bool quoted = text[equals + 1] == '"';
    const std::size_t end =
        std::min(text.find(quoted ? '"' : ' ', equals + 1 + quoted), text.size()) + quoted;
    const std::string value = text.substr(equals + 1, end - equals - 1);
    const Json parsed = Json::parse(value, nullptr, /*allow_exceptions=*/false);
    const std::string path = zarn::replaceAll(text.substr(at, equals - at), ".", "/");
    fields[Json::json_pointer("/" + path)] = parsed.is_discarded() ? Json(value) : parsed;
    at = end;
  }
  return fields;
}

bool includes(const Json& whole, const Json& part) {
  if (!part.is_structured()) return !whole.is_structured() && plain(whole) == plain(part);
  if (part.is_array() && whole.size() != part.size()) return false;
  const auto entries = part.items();
  return std::all_of(entries.begin(), entries.end(), [&whole](const auto& entry) {
    if (whole.is_array()) return includes(whole[std::stoul(entry.key())], entry.value());
    return whole.contains(entry.key()) && includes(whole[entry.key()], entry.value());
  });
}
