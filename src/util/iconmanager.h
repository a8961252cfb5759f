#pragma once

#include <string>

#include "config/resources.h"
#include "zarn/format.h"

enum LoginState { LOGIN_FREE = 1, LOGIN_FULL, LOGIN_BUSY, LOGIN_MAINTAIN };  // of a game server

// The frames that show the things of the game. What none shows has an empty name.
namespace IconManager {

using zarn::format;

// Cards. Qualities run from 0 to 5.
std::string GetCardBgViaQuality(int quality);
std::string GetCardSmallBgViaQuality(int quality);
inline std::string GetCardBigIcon(int beast) { return format("ui_cardhead_citybeast_%d.png", beast); }

// Heroes and mercenaries.
inline std::string GetHeroIcon(int id) { return format("ui_head_hero_%d.png", id); }
inline std::string GetHeroHalfImg(int id = 1002) { return format("ui_head_hero_%db.png", id); }
std::string GetMercenaryIcon(int id = 1001);
std::string GetMercenaryHalfImg(int id = 1001);
inline std::string GetCardUpgradeIcon(int mercenary) { return GetMercenaryIcon(mercenary); }
std::string GetProfessionIcon(int profession);  // 1 to 4

// Skills, buildings of the fortress, curse items.
inline std::string GetSkillImg(int id = 101) { return format("ui_icon_skills_%d.png", id); }
inline std::string GetSkillNameImg(int id = 101) { return format("ui_icon_skills_%dn.png", id); }
inline std::string GetSpriteSkillIconWithId(int id) { return format("ui_icon_elvesskills_%d.png", id); }
inline std::string GetBuildIcon(int id) { return format("ui_icon_yaoshai_%d.png", id); }
inline std::string GetBuildIconName(int id) { return format("ui_icon_yaoshai_%d_1s_2.png", id); }
inline std::string GetBuildNameIcon(int id) { return format("ui_defense_text%d.png", id); }
inline std::string GetMagicIcon(int id) { return format("ui_icon_territory_cursed_%ds.png", id); }

// Attributes: of equipment, gems and runes by their names, and in the panels of heroes and mercenaries.
std::string GetAttrIcon(const std::string& attribute);
constexpr const char* GetHp() { return "ui_role_icon_life.png"; }
constexpr const char* GetResist() { return "ui_role_icon_resistance.png"; }
constexpr const char* GetNormalAttack() { return "ui_role_icon_attack.png"; }
constexpr const char* GetNormalDefence() { return "ui_role_icon_defense.png"; }
constexpr const char* GetSkillAttack() { return "ui_role_icon_attack2.png"; }
constexpr const char* GetSkillDefence() { return "ui_role_icon_defense2.png"; }
constexpr const char* GetCrit() { return "ui_role_icon_crit.png"; }
constexpr const char* GetHurtFree() { return "ui_role_icon_Avoidinjury.png"; }
constexpr const char* GetThought() { return "ui_role_icon_through.png"; }
constexpr const char* GetHelm() { return "ui_role_icon_toughness.png"; }
constexpr const char* GetStrength() { return "ui_role_icon_rigid.png"; }
constexpr const char* GetAgilty() { return "ui_role_icon_minjie.png"; }
constexpr const char* GetWit() { return "ui_role_icon_zhihui.png"; }
constexpr const char* GetWill() { return "ui_role_icon_yizhi.png"; }

// Currencies, beside costs and in the bars of the main screen.
std::string GetReourceIcon(Spend currency);
std::string GetMainResourceIcon(Spend currency);

// Things of the bag. Fragments, gems and props have icon keys in their tables.
std::string GetPropImg(const std::string& reward);  // "silver", "energy"
inline std::string GetPropsIcon(const zarn::Arg& key) { return format("ui_icon_props_%s.png", key); }
inline std::string GetShopShredIcon(const zarn::Arg& key) { return GetPropsIcon(key); }
std::string GetCostPropIcon(int prop);
std::string GetCostSmallPropIcon(int prop);
inline std::string GetRuneIcon(int number) { return format("ui_icon_props_40%d.png", number); }
inline std::string GetGemIcon(const zarn::Arg& key) { return format("ui_icon_gem_%s.png", key); }
inline std::string GetGemNameImg(const zarn::Arg& key) { return GetGemIcon(key); }
inline std::string GetQualityImg(int quality) { return format("ui_daoju_pinjie_%d.png", quality); }
inline std::string GetPrefixImg(int prefix) { return GetQualityImg(prefix - 1); }

// Awakening. Grades run from 1 to 5.
std::string GiantGetPingjiaIcon(int grade, bool bright = false);
std::string GiantGetPingjiaBigIcon(int grade);
std::string GaintGetLevelIcon(int level);
std::string GiantGetCondText(int item);    // 1 to 5
std::string GiantGetStateText(int state);  // 1 to 3

std::string GetLoginBusy(const zarn::Arg& state);  // a LoginState, or its number as a text
std::string GetActivitiesStateImg(int state);

}  // namespace IconManager
