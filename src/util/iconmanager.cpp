/*
 * Turns ids, grades, states and currencies into names of sprite frames, without loading or
 * checking a frame. Short ranges go through pick(), which takes the name at a place in a list;
 * things with a table row take the name from there. What is unknown mostly yields an empty name,
 * but some functions fall back to a general picture.
 */
#include "util/iconmanager.h"

#include <algorithm>
#include <vector>

#include "config/kinds.h"
#include "data/attribute.h"
#include "data/prop.h"
#include "data/token.h"

namespace {

using Names = std::vector<std::string>;

// For costs in props that have no row, so that a cost still shows a picture.
constexpr const char* kAnyProp = "ui_icon_props_103.png";

// The one at a place counted from 1.
std::string pick(const Names& names, int place) {
  // Null outside the list, which becomes an empty name; callers whose values start at 0 or -1
  // shift them first.
  const std::string* name = data::nth(names, place);
  return name ? *name : "";
}

std::string cardColor(int quality) {
  // Quality 0 is at place 1, hence the shift: 2 gives "blue", and 6 gives nothing.
  return pick({"gray", "green", "blue", "purple", "yellow", "red"}, quality + 1);
}

std::string cardFrame(int quality, const char* format) {
  const std::string color = cardColor(quality);
  // Without this check an unknown quality would give the name of a frame with a gap in it. Quality
  // 2 gives "ui_card_blue.png".
  return color.empty() ? "" : zarn::format(format, color);
}

// Of those that the territory and the shop deal in.
const data::TokenRow* tokenOf(Spend currency) {
  switch (currency) {
    case SPEND_GOLD:
      return data::token_of_type("gold");
    case SPEND_SILVER:
      return data::token_of_type("silver");
    case SPEND_JEWEL:
      return data::token_of_type("jewel");
    case SPEND_ELMENT:
      return data::token_of_type("element");
    default:
      // The two callers treat this differently: GetReourceIcon shows a picture of its own,
      // GetMainResourceIcon an empty name.
      return nullptr;
  }
}

std::string gradeIcon(int grade, const std::string& ending) {
  const std::string letter = pick({"D", "C", "B", "A", "S"}, grade);
  // The spelling is part of the frame's name and must stay. Grade 3 with "_3.png" gives
  // "ui_gaint_pingjiaB_3.png".
  return letter.empty() ? "" : "ui_gaint_pingjia" + letter + ending;
}

}  // namespace

namespace IconManager {

std::string GetCardBgViaQuality(int quality) { return cardFrame(quality, "ui_card_%s.png"); }
std::string GetCardSmallBgViaQuality(int quality) { return cardFrame(quality, "ui_card_%s_s.png"); }

std::string GetMercenaryIcon(int id) { return format("ui_head_mercenary_%d.png", mercenaryPicture(id)); }
std::string GetMercenaryHalfImg(int id) {
  return format("ui_head_mercenary_big_%d.png", mercenaryPicture(id));
}

std::string GetProfessionIcon(int profession) {
  // The second and third are not in numerical order, so the name cannot be computed from the
  // profession.
  return pick({"ui_tips_bg1001.png", "ui_tips_bg1003.png", "ui_tips_bg1002.png", "ui_tips_bg1004.png"},
              profession);
}

std::string GetAttrIcon(const std::string& attribute) {
  const auto* row = data::attribute().find(attribute);
  return row ? row->icon : "";
}

std::string GetReourceIcon(Spend currency) {
  const auto* token = tokenOf(currency);
  return token ? token->small_icon : "ui_zuanshi.png";
}

std::string GetMainResourceIcon(Spend currency) {
  const auto* token = tokenOf(currency);
  return token ? token->icon : "";
}

std::string GetPropImg(const std::string& reward) {
  constexpr std::pair<const char*, const char*> keys[] = {{"silver", "103"},
                                                          {"gold", "zuanshi1"},
                                                          {"jewel", "106"},
                                                          {"element", "109"},
                                                          {"military", "503"},
                                                          {"energy", "tili"},
                                                          {"growth_value", "shuliandu1"}};
  // Compares the text and not the pointers, as `reward` is a std::string. "silver" gives
  // "ui_icon_props_103.png"; a reward that is not listed gives an empty name.
  const auto* key = std::ranges::find(keys, reward, [](const auto& pair) { return pair.first; });
  return key == std::end(keys) ? "" : GetPropsIcon(key->second);
}

std::string GetCostPropIcon(int prop) {
  const auto* row = data::prop().find(prop);
  return row ? row->icon : kAnyProp;
}

std::string GetCostSmallPropIcon(int prop) {
  const auto* row = data::prop().find(prop);
  return row ? row->small_icon : kAnyProp;
}

std::string GiantGetPingjiaIcon(int grade, bool bright) {
  return gradeIcon(grade, bright ? "_3.png" : "_2.png");
}
std::string GiantGetPingjiaBigIcon(int grade) { return gradeIcon(grade, ".png"); }

std::string GaintGetLevelIcon(int level) {
  // Levels 1 to 5 become 00 to 04. Clamping gives lower and higher levels the nearest picture and
  // keeps the number to one digit.
  return format("ui_giant_text0%d.png", std::clamp(level - 1, 0, 4));
}

std::string GiantGetCondText(int item) {
  // The pictures are numbered in another order than the items: item 2 has 13 and item 3 has 12.
  const std::string number = pick({"11", "13", "12", "15", "14"}, item);
  return number.empty() ? "" : "ui_giant_text_" + number + ".png";
}

std::string GiantGetStateText(int state) {
  return pick({"ui_giant_text_16.png", "ui_giant_text_17.png", "ui_giant_text_18.png"}, state);
}

std::string GetLoginBusy(const zarn::Arg& state) {
  // A state that is no whole number counts as free, and an unknown number ends at the same icon
  // through the default.
  switch (state.whole().value_or(LOGIN_FREE)) {
    case LOGIN_FULL:
    case LOGIN_BUSY:
      return "ui_login_icon05.png";
    case LOGIN_MAINTAIN:
      return "ui_login_icon06.png";
    default:
      return "ui_login_icon04.png";
  }
}

std::string GetActivitiesStateImg(int state) {
  // Runs from -1 to 1, and 0 deliberately has no picture.
  return pick({"ui_arena_text19.png", "", "ui_arena_text18.png"}, state + 1);
}

}  // namespace IconManager
