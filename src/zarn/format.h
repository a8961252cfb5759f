#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

namespace google::protobuf {
class Message;
}

namespace zarn {

// One value on its way into a text: a number, a text, a truth value or a record. It refers to what it was
// made of, so it lives only as long as the call that it is made for.
class Arg {
 public:
  Arg(std::nullopt_t) {}
  Arg(std::string_view text) : value_(text) {}
  Arg(const std::string& text) : value_(std::string_view(text)) {}
  Arg(const char* text) {
    if (text) value_ = std::string_view(text);
  }
  template <class T>
  requires std::is_arithmetic_v<T> || std::is_enum_v<T> Arg(T value) {
    if constexpr (std::same_as<T, bool>) {
      value_ = value;
    } else if constexpr (std::floating_point<T>) {
      value_ = Real{value, sizeof value > 4 ? 14 : 6};
    } else {
      value_ = static_cast<std::int64_t>(value);
    }
  }
  template <class T>
  Arg(const std::optional<T>& value) {
    if (value) *this = Arg(*value);
  }
  template <std::same_as<nlohmann::json> T>
  Arg(const T& record) : value_(&record) {}
  template <std::derived_from<google::protobuf::Message> T>
  Arg(const T& record) : value_(static_cast<const google::protobuf::Message*>(&record)) {}

  bool absent() const { return std::holds_alternative<std::monostate>(value_); }
  const std::string_view* asText() const { return std::get_if<std::string_view>(&value_); }
  std::string text() const;                   // "5", "0.25", "true", "nil"; a record as dump() writes it
  std::optional<double> number() const;       // a text that is a number counts as one
  std::optional<std::int64_t> whole() const;  // the same without its fraction

 private:
  struct Real {
    double value;
    int digits;  // that are worth showing
  };
  std::variant<std::monostate, bool, std::int64_t, Real, std::string_view, const nlohmann::json*,
               const google::protobuf::Message*>
      value_;
};

// Fills in the placeholders of a text in the manner of printf: %d %i %u %x %X %f %e %g with flags, width and
// precision, %s for any value, and %% for a percent sign. Texts come from data files and arguments from
// servers, so nothing in either is an error: a placeholder without its argument, and whatever is none, stays
// as it is written, and an argument that is no number is shown as the text that it is. Without any argument
// the whole text stays as it is.
//
//   format("Lv.%d %s", 5, name)
std::string formatAll(std::string_view text, std::initializer_list<Arg> args);

template <class... Args>
std::string format(std::string_view text, const Args&... args) {
  return formatAll(text, {Arg(args)...});
}

// For log lines: fills in a text that contains "%s", else joins the values with blanks.
std::string sputs(const Arg& first, std::initializer_list<Arg> rest);

// A record with all that it holds, one line an entry. Texts in it that are secret (tokens, sessions,
// passwords) are masked.
std::string dump(const nlohmann::json& record);
std::string dump(const google::protobuf::Message& record);

}  // namespace zarn
