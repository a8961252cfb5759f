/*
 * Looks up attributes by name and does arithmetic on whole sets of them. Both run over one table
 * that pairs each name with a pointer to its member, so a new attribute needs a field and a row
 * here, and no operator has to change. Names and sums can't drift apart this way.
 */
#include "formula/attributes.h"

#include <cmath>

namespace {

constexpr struct {
  std::string_view name;
  Attribute value;
} kAttributes[] = {
    {"hp", &Attributes::hp},
    {"maxhp", &Attributes::maxhp},
    {"sp", &Attributes::sp},
    {"maxsp", &Attributes::maxsp},
    {"normal_attack", &Attributes::normal_attack},
    {"skill_attack", &Attributes::skill_attack},
    {"normal_defence", &Attributes::normal_defence},
    {"skill_defence", &Attributes::skill_defence},
    {"crit", &Attributes::crit},
    {"tenacity", &Attributes::tenacity},
    {"pierce", &Attributes::pierce},
    {"unhurt", &Attributes::unhurt},
    {"resist", &Attributes::resist},
    {"strength", &Attributes::strength},
    {"agility", &Attributes::agility},
    {"wisdom", &Attributes::wisdom},
    {"will", &Attributes::will},
    {"recover_hp", &Attributes::recover_hp},
    {"revise", &Attributes::revise},
    {"headshot", &Attributes::headshot},
    {"rigid", &Attributes::rigid},
    {"zhutun", &Attributes::zhutun},
    {"mobing", &Attributes::mobing},
    {"mofa", &Attributes::mofa},
    {"diaocha", &Attributes::diaocha},
};
// Compares the number of rows with the number of doubles in the struct: 25 rows of 8 bytes make
// 200. It works only while every field is a double, and it counts rows without checking that each
// names a different field.
static_assert(std::size(kAttributes) * sizeof(double) == sizeof(Attributes), "an attribute has no name");

}  // namespace

// The name has to match exactly, including case. The null member pointer must be tested before
// use, as `value` does.
Attribute attribute(std::string_view name) {
  for (const auto& attribute : kAttributes)
    if (attribute.name == name) return attribute.value;
  return nullptr;
}

double value(const Attributes& of, std::string_view name) {
  const Attribute found = attribute(name);
  return found ? of.*found : 0;
}

// Every field is added, so `hp` and `maxhp` grow separately and neither is limited by the other.
Attributes& operator+=(Attributes& sum, const Attributes& more) {
  for (const auto& attribute : kAttributes) sum.*attribute.value += more.*attribute.value;
  return sum;
}

// `a` is a copy, so the caller's left operand stays as it was.
Attributes operator+(Attributes a, const Attributes& b) { return a += b; }

Attributes operator*(Attributes attributes, double factor) {
  for (const auto& attribute : kAttributes) attributes.*attribute.value *= factor;
  return attributes;
}

// Rounds down, not towards zero: 2.7 becomes 2, but -0.5 becomes -1.
Attributes floor(Attributes attributes) {
  for (const auto& attribute : kAttributes)
    attributes.*attribute.value = std::floor(attributes.*attribute.value);
  return attributes;
}
