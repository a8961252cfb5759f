#pragma once

#include <functional>
#include <optional>
#include <string>

#include "config/resources.h"
#include "zarn/event.h"

// The notifications that belong to no single feature. Every other one is declared beside its feature's model.
// The names are compared letter for letter: some have no "Event." in front, three end in a blank.

struct MainMenuHide {
  bool resource = false;  // the bar of resources stays
  bool manor = false;     // the chat and the territory go too
};

// A feature's price is more than the player has.
struct SpendRequest {
  Spend type = SPEND_GOLD;
  int resource = 0;              // the price
  std::function<void()> cancel;  // the player will not get what is missing
  int id = 0;                    // the prop that is missing, for SPEND_PROP
};

// Asks before diamonds, or another currency, are spent.
struct GoldConfirm {
  std::string title, content;
  std::optional<int> cost;
  Spend type = SPEND_GOLD;
  std::string btnText = "购买";
  std::function<void()> func;
};

struct CopyClick {
  int id = 0;
};

struct CharacterCombo {
  int combo_num = 0;
};

// What the battle reports of its characters; battle/events.h has the structs.
struct CharacterDeath;
struct CharacterSkill;
struct HurtReport;
struct MonsterWave;
struct OpeningFrame;

namespace Event {

inline constexpr zarn::Event<> EVENT_START_APP{"EVENT_START_APP"};
inline constexpr zarn::Event<> EVENT_TESTING_APP{"EVENT_TESTING_APP"};
inline constexpr zarn::Event<> EVENT_MODULE_ENTER_MAIN{"Event.EVENT_MODULE_ENTER_MAIN"};
inline constexpr zarn::Event<> EVENT_ALL_DATA_READY_INIT{"Event.EVENT_ALL_DATA_READY_INIT"};
inline constexpr zarn::Event<> EVENT_GLOBAL_SYSTEM_SUSPEND{"Event.EVENT_GLOBAL_SYSTEM_SUSPEND"};

inline constexpr zarn::Event<> EVENT_GLOBAL_MAIN_MENU_SHOW{"EVENT_GLOBAL_MAIN_MENU_SHOW"};
inline constexpr zarn::Event<MainMenuHide> EVENT_GLOBAL_MAIN_MENU_HIDE{"EVENT_GLOBAL_MAIN_MENU_HIDE"};
inline constexpr zarn::Event<> EVENT_GLOBAL_MAIN_REFLESH_PROTECTED{
    "Event.EVENT_GLOBAL_MAIN_REFLESH_PROTECTED"};
inline constexpr zarn::Event<> EVENT_MAINGAME_MENU_OPEN{"Event.EVENT_MAINGAME_MENU_OPEN"};
inline constexpr zarn::Event<> EVENT_MAINGAME_MENU_HIDE{"Event.EVENT_MAINGAME_MENU_HIDE"};

inline constexpr zarn::Event<> EVENT_GLOBAL_MAIN_GOTOCOPY{"Event.EVENT_GLOBAL_MAIN_GOTOCOPY"};
inline constexpr zarn::Event<> EVENT_GLOBAL_MAIN_SCENE_GOTO_PLUNDER{
    "Event.EVENT_GLOBAL_MAIN_SCENE_GOTO_PLUNDER "};
inline constexpr zarn::Event<> EVENT_GLOBAL_MAIN_SCENE_GOTO_WORDMAP{
    "Event.EVENT_GLOBAL_MAIN_SCENE_GOTO_WORDMAP "};
inline constexpr zarn::Event<> EVENT_GLOBAL_MAIN_SCENE_GOTO_MAIL{"Event.EVENT_GLOBAL_MAIN_SCENE_GOTO_MAIL "};
inline constexpr zarn::Event<> EVENT_GLOBAL_MAIN_SCENE_GOTO_COLISEUM{
    "Event.EVENT_GLOBAL_MAIN_SCENE_GOTO_COLISEUM"};

inline constexpr zarn::Event<SpendRequest> EVENT_GLOBAL_SPEND_HAVENOTENOUGH{
    "EVENT_GLOBAL_SPEND_HAVENOTENOUGH"};
inline constexpr zarn::Event<GoldConfirm> EVENT_GLOBAL_USEGOLD_CONFIRM{"Event.EVENT_GLOBAL_USEGOLD_CONFIRM"};
inline constexpr zarn::Event<CopyClick> EVENT_CLICK{"EVENT_CLICK"};  // on an open copy of the world map

inline constexpr zarn::Event<CharacterDeath> EVENT_CHARACTER_DIE{"EVENT_CHARACTER_DIE"};
inline constexpr zarn::Event<HurtReport> EVENT_CHARACTER_HURT{"EVENT_CHARACTER_HURT"};
inline constexpr zarn::Event<CharacterSkill> EVENT_CHARACTER_SKILL{"EVENT_CHARACTER_SKILL"};
inline constexpr zarn::Event<> EVENT_CHARACTER_SP_NOT_ENOUGH{"EVENT_CHARACTER_SP_NOT_ENOUGH"};
inline constexpr zarn::Event<MonsterWave> EVENT_CHARACTER_PRESENT{"EVENT_CHARACTER_PRESENT"};
inline constexpr zarn::Event<CharacterCombo> EVENT_CHARACTER_COMBO{"EVENT_CHARACTER_COMBO"};
inline constexpr zarn::Event<OpeningFrame> EVENT_OPENING_ANIMATION_FRAME{"EVENT_OPENING_ANIMATION_FRAME"};
inline constexpr zarn::Event<> EVENT_CHARACTER_CHANGE_TO_GAINT{"EVENT_CHARACTER_CHANGE_TO_GAINT"};
inline constexpr zarn::Event<> EVENT_CHARACTER_GAINT_START_COUNT_TIME{
    "EVENT_CHARACTER_GAINT_START_COUNT_TIME"};
inline constexpr zarn::Event<> EVENT_CHARACTER_GAINT_TO_HERO{"EVENT_CHARACTER_GAINT_TO_HERO"};

}  // namespace Event
