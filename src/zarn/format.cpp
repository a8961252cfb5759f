/*
 * Turns values into text for game texts and log lines. formatAll() walks a text from one percent
 * sign to the next, has placeholder() check what stands there and fill() write the argument, which
 * reaches snprintf only as a double or a long long. dump() writes records as nested, indented
 * entries; a protobuf message goes through JSON first, so that one walk, dumpValue(), serves both.
 * Arg::text() calls dump() for a record, so a record can stand for %s too.
 */
#include "zarn/format.h"

#include <google/protobuf/util/json_util.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdio>
#include <nlohmann/json.hpp>

namespace zarn {

namespace {

// `spec` must be a checked placeholder whose type fits `values`, because snprintf reads whatever
// the placeholder names.
template <class... Values>
std::string print(const std::string& spec, Values... values) {
  char buffer[512];  // the longest is 1e308 with 99 decimals
  const int size = std::snprintf(buffer, sizeof buffer, spec.c_str(), values...);
  // snprintf returns the length that the whole text would have had, or a negative number on
  // failure, so the size is held within what the buffer has.
  return {buffer, static_cast<std::size_t>(std::clamp(size, 0, int{sizeof buffer} - 1))};
}

template <class Number>
std::optional<Number> parse(std::string_view text) {
  Number number{};
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // The whole text must be a number: "12" is one, "12a" and " 12" are not.
  if (error != std::errc{} || end != text.data() + text.size()) return std::nullopt;
  return number;
}

// The placeholder at the start of `text`, such as "%-5.2f", or nothing. At most two digits for width and
// precision: more would be a way to ask for a gigabyte of blanks.
std::string_view placeholder(std::string_view text) {
  std::size_t at = std::min(text.find_first_not_of("-0+ ", 1), text.size());
  const auto skipNumber = [&] {
    for (int i = 0; i < 2 && at < text.size() && text[at] >= '0' && text[at] <= '9'; ++i) ++at;
  };
  skipNumber();
  if (at < text.size() && text[at] == '.') {
    ++at;
    skipNumber();
  }
  // In "%123d" two digits are skipped and the 3 is no conversion, so nothing is returned.
  if (at >= text.size() || std::string_view("sdiuxXfeg%").find(text[at]) == text.npos) return {};
  return text.substr(0, at + 1);
}

// Only numbers are left to printf, with a placeholder that has been checked and the one type that fits it.
std::string fill(std::string spec, const Arg& arg) {
  const char kind = spec.back();
  const auto number = arg.number();
  // A width on %s has no effect, and a truth value shows as "true" even where %d was asked for.
  if (kind == 's' || !number) return arg.text();
  if (kind == 'f' || kind == 'e' || kind == 'g') return print(spec, *number);
  // The argument is a long long, so "%02d" becomes "%02lld" and shows 5 as "05".
  spec.insert(spec.size() - 1, "ll");
  return print(spec, static_cast<long long>(*arg.whole()));
}

// Matched anywhere in a key, so "passw" covers both "password" and "passwd".
constexpr std::string_view kSecrets[] = {"token",  "session",   "passw",  "pwd",
                                         "secret", "gift_code", "voucher"};

bool secret(const std::string& key) {
  return std::any_of(std::begin(kSecrets), std::end(kSecrets),
                     [&key](std::string_view word) { return key.find(word) != key.npos; });
}

constexpr std::size_t kMostEntries = 1000;
constexpr int kDeepest = 100;  // a document from outside may be nested as deep as it likes

// Each level is indented twice as far as the one around it, up to what is still readable.
std::string indent(int depth) { return std::string(std::size_t{1} << std::min(depth, 6), ' '); }

void dumpValue(const nlohmann::json& value, int depth, std::string& out) {
  // A line break is kept behind a backslash, and other bytes are copied as they are, where the
  // library's own dump() would throw on invalid UTF-8.
  if (value.is_string()) {
    out += '"';
    for (const char c : value.get_ref<const std::string&>()) {
      if (c == '"' || c == '\\' || c == '\n') out += '\\';
      out += c;
    }
    out += "\",\n";
    return;
  }
  if (!value.is_structured() || depth == kDeepest) {
    out += (value.is_null() ? "nil" : value.is_structured() ? "..." : value.dump()) + ",\n";
    return;
  }
  out += "{\n";
  std::size_t entries = 0;
  for (const auto& [key, entry] : value.items()) {
    // Entries of an array are numbered from 1, not from 0.
    out += indent(depth + 1) + (value.is_array() ? std::to_string(entries + 1) : key) + " = ";
    if (entry.is_string() && secret(key)) {
      out += "***,\n";
    } else {
      dumpValue(entry, depth + 1, out);
    }
    if (++entries > kMostEntries) {
      out += indent(depth + 1) + "...\n";
      break;
    }
  }
  out += depth == 0 ? "}" : indent(depth) + "},\n";
}

}  // namespace

std::string Arg::text() const {
  struct {
    std::string operator()(std::monostate) const { return "nil"; }
    std::string operator()(bool truth) const { return truth ? "true" : "false"; }
    std::string operator()(std::int64_t number) const { return std::to_string(number); }
    // Few enough digits to hide the binary remainder: 0.1f shows as 0.1.
    std::string operator()(const Real& real) const { return print("%.*g", real.digits, real.value); }
    std::string operator()(std::string_view text) const { return std::string(text); }
    std::string operator()(const nlohmann::json* record) const { return dump(*record); }
    std::string operator()(const google::protobuf::Message* record) const { return dump(*record); }
  } toText;
  return std::visit(toText, value_);
}

std::optional<double> Arg::number() const {
  if (const auto* whole = std::get_if<std::int64_t>(&value_)) return static_cast<double>(*whole);
  if (const auto* real = std::get_if<Real>(&value_)) return real->value;
  if (const auto* text = asText()) return parse<double>(*text);
  return std::nullopt;
}

std::optional<std::int64_t> Arg::whole() const {
  if (const auto* whole = std::get_if<std::int64_t>(&value_)) return *whole;
  // Tried as an integer first, since a double holds every whole number exactly only up to 2^53.
  if (const auto* text = asText()) {
    if (const auto whole = parse<std::int64_t>(*text)) return whole;
  }
  auto real = number();
  if (!real) return std::nullopt;
  // As it would be shown: 1.15 * 100 is 115, not a hair less.
  if (!asText()) real = parse<double>(text()).value_or(*real);
  // Casting a double beyond the range of int64 is undefined, so it is clamped to just inside; NaN
  // becomes 0.
  return std::isnan(*real) ? 0 : static_cast<std::int64_t>(std::clamp(*real, -9.2e18, 9.2e18));
}

std::string formatAll(std::string_view text, std::initializer_list<Arg> args) {
  if (args.size() == 0 || args.begin()->absent()) return std::string(text);
  std::string result;
  auto arg = args.begin();
  while (!text.empty()) {
    const std::size_t percent = std::min(text.find('%'), text.size());
    result += text.substr(0, percent);
    text.remove_prefix(percent);
    if (text.empty()) break;
    const std::string_view spec = placeholder(text);
    if (spec == "%%") {
      result += '%';
    } else if (spec.empty() || spec.back() == '%' || arg == args.end() || arg->absent()) {
      // Copied as written, and `arg` stays where it is: format("%d/%d", 3) gives "3/%d". Of a
      // percent sign that starts no placeholder, just that one character is passed.
      result += text.substr(0, std::max<std::size_t>(spec.size(), 1));
    } else {
      result += fill(std::string(spec), *arg++);
    }
    text.remove_prefix(std::max<std::size_t>(spec.size(), 1));
  }
  return result;
}

std::string sputs(const Arg& first, std::initializer_list<Arg> rest) {
  // Other placeholders do not count here: "Lv.%d" with 5 becomes "Lv.%d 5".
  if (const auto* text = first.asText(); text && text->find("%s") != text->npos)
    return formatAll(*text, rest);
  std::string line = first.text();
  if (rest.size() && rest.begin()->absent()) return line;
  for (const Arg& arg : rest) line += " " + arg.text();
  return line;
}

std::string dump(const nlohmann::json& record) {
  std::string out;
  dumpValue(record, 0, out);
  return out;
}

std::string dump(const google::protobuf::Message& record) {
  google::protobuf::util::JsonPrintOptions options;
  // Keeps gift_code from turning into giftCode, which secret() would not match.
  options.preserve_proto_field_names = true;
  std::string json;
  if (!google::protobuf::util::MessageToJsonString(record, &json, options).ok()) return "<unreadable>";
  // With exceptions off, text that fails to parse gives a discarded value instead of a throw.
  return dump(nlohmann::json::parse(json, nullptr, false));
}

}  // namespace zarn
