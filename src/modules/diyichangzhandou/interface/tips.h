#pragma once

#include <array>
#include <functional>
#include <memory>
#include <string>

#include "engine/node.h"

// A few words, and a ring with a hand on a control of the joystick.
struct BattleTip {
  const char* text;                         // a key of data::guidewords()
  int step;                                 // of the statistics; 0 for none
  Point bubble, ring;                       // an x below 0 counts from the right edge
  std::array<const char*, 2> closers = {};  // presses of the joystick that end it
};

// The bubbles leave the hero's head free, also on the narrowest screen.
inline constexpr BattleTip kMoveTip{"tips1", 3, {150, 240}, {186, 100}, {"left", "right"}};
inline constexpr BattleTip kJumpTip{"tips2", 4, {-220, 225}, {-41, 170}, {"jump"}};
inline constexpr BattleTip kSprintTip{"tips4", 6, {-170, 178}, {-167, 39}, {"sprint"}};
inline constexpr BattleTip kPortalTip{"tips5", 7, {280, 240}, {186, 100}, {"right"}};
// Above the heads of hero and goblin, and just clear of the combo counter.
inline constexpr BattleTip kComboTip{"tips7", 9, {-250, 240}, {-71, 72}};
inline constexpr BattleTip kSkillTip{"tips9", 0, {-220, 240}, {-116, 171}};
// Beside the hero: his skill may still carry him through the air.
inline constexpr BattleTip kBossTip{"tips8", 10, {150, 240}, {186, 100}, {"right"}};
inline constexpr BattleTip kGiantTip{"tips10", 0, {0, 150}, {0, 36}};  // from the middle

std::shared_ptr<Node> newTip(const BattleTip& tip);

// These two darken the current scene until the player taps.
void ShowWord(const std::string& key, const std::function<void()>& onClose = {});
void ShowTexture(const std::function<void()>& onClose);  // the picture of the controls
