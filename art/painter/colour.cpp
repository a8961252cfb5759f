/*
 * Reads a table of hex colours and answers names that may carry suffixes. Palette::get resolves
 * the stem, first among the inks and then among its own colours, and applies the suffixes from
 * left to right, through lit or by scaling the opacity. The table is read once; darker returns a
 * changed copy.
 */
#include "colour.h"

#include <charconv>
#include <stdexcept>

Colour mix(Colour from, Colour to, double share) {
  auto part = [share](double a, double b) { return a + (b - a) * share; };
  return {part(from.r, to.r), part(from.g, to.g), part(from.b, to.b), part(from.a, to.a)};
}

Colour lit(Colour base, double amount) {
  const Colour sun{1, 0.97, 0.82, base.a}, shadow{0.10, 0.05, 0.16, base.a};
  return amount > 0 ? mix(base, sun, amount) : mix(base, shadow, -amount);
}

Palette::Palette(const Json& table) {
  for (auto& [name, hex] : table.items()) {
    // The first character is skipped: "#ff8000" gives 1, 128/255 and 0.
    const long rgb = std::stol(hex.get<std::string>().substr(1), nullptr, 16);
    colours_[name] = {(rgb >> 16) / 255.0, (rgb >> 8 & 255) / 255.0, (rgb & 255) / 255.0};
  }
}

Colour Palette::get(std::string_view name, const Inks& inks) const {
  const size_t end = name.find_first_of("+-/");
  const std::string_view stem = name.substr(0, end);
  Colour colour;
  if (auto role = inks.find(stem); role != inks.end()) {
    // Looked up without inks, so one role can't lead to another; its value may have suffixes of
    // its own.
    colour = get(role->second);
  } else if (auto found = colours_.find(stem); found != colours_.end()) {
    colour = found->second;
  } else {
    throw std::runtime_error("no colour named " + std::string(stem));
  }
  // Without a suffix `end` is npos, and the loop doesn't run.
  for (size_t at = end; at < name.size();) {
    const size_t next = std::min(name.find_first_of("+-/", at + 1), name.size());
    int amount = 0;
    std::from_chars(name.data() + at + 1, name.data() + next, amount);
    if (name[at] == '/') {
      colour.a *= amount / 100.0;
    } else {
      colour = lit(colour, (name[at] == '+' ? amount : -amount) / 100.0);
    }
    at = next;
  }
  return colour;
}

bool Palette::knows(std::string_view name) const {
  return colours_.contains(name.substr(0, name.find_first_of("+-/")));
}

Palette Palette::darker(double amount) const {
  Palette other = *this;
  for (auto& [name, colour] : other.colours_) colour = lit(colour, -amount);
  return other;
}
