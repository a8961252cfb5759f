/*
 * Turns table keys and numbers into words for the player, looking up a row or a place in a list
 * and passing the result through say(). Unknown input gets an empty text or a fallback, depending
 * on the function.
 */
#include "util/descmanager.h"

#include <cmath>

#include "config/build.h"
#include "data/attribute.h"
#include "data/texts.h"
#include "zarn/say.h"

std::string sayFromTable(std::string_view key) {
  std::string text = say(key);
  // Cut after translation, since it is the translated text that may end in a colon.
  if (text.ends_with(':')) text.pop_back();
  return text;
}

std::string sayLines(const std::vector<std::string>& lines) {
  std::string text;
  for (const std::string& line : lines) text += (text.empty() ? "" : "\n") + say(line);
  return text;
}

std::string get_currency_string() {
  const auto* row = data::currency().find(app->currency);
  return row ? say(row->word) : "";
}

namespace DescManager {

std::string GetAttrName(const std::string& attribute) {
  const auto* row = data::attribute().find(attribute);
  return say(row ? row->name : attribute);
}

std::string GetAttrValueString(const std::string& attribute, double value) {
  const auto* row = data::attribute().find(attribute);
  // Percent values are shown unscaled, 2.5 as "2.5%"; others are rounded down, 120.9 to "120".
  return row && row->percent ? zarn::format("%s%%", value) : zarn::format("%d", std::floor(value));
}

std::string GetProfession(int profession) {
  const std::vector<const char*> names{"通用", "复仇者专用", "圣法师专用", "猎魔手专用", "龙甲士专用"};
  // nth counts from 1, so profession 0 finds the first name.
  const auto* name = data::nth(names, profession + 1);
  return name ? say(*name) : "";
}

std::string GetEquipSuitQuality(int grade) {
  const std::vector<const char*> names{"一阶", "二阶", "三阶", "四阶"};
  const auto* name = data::nth(names, grade);
  // Grade 0, like any other outside 1 to 4, gets this name.
  return say(name ? *name : "零阶");
}

}  // namespace DescManager
