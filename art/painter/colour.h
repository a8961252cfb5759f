#pragma once
#include <map>
#include <nlohmann/json.hpp>
#include <string>
#include <string_view>

using Json = nlohmann::json;

// Parts from 0 to 1, opacity not multiplied in.
struct Colour {
  double r = 0, g = 0, b = 0, a = 1;
};

Colour mix(Colour from, Colour to, double share);

// Mixed with warm sunlight for an amount above 0, and with violet shadow below; from -1 to 1.
Colour lit(Colour base, double amount);

// Which palette colours stand for the roles that a drawing names: {"cloth": "red"}.
using Inks = std::map<std::string, std::string, std::less<>>;

// The colours of all pictures. "gold" may be asked for as "gold+20" (lighter), "gold-20" (darker) and
// "gold/50" (half transparent), in any combination.
class Palette {
 public:
  explicit Palette(const Json& table);
  Colour get(std::string_view name, const Inks& inks = {}) const;
  bool knows(std::string_view name) const;
  Palette darker(double amount) const;

 private:
  std::map<std::string, Colour, std::less<>> colours_;
};
