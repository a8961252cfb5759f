#pragma once

#include <functional>

struct Vo_Fumoshi_Class;
struct Vo_Juese_Class;
struct Vo_Zhuangbei_Class;

struct EquipTips {
  bool owned = false;                    // as it is worn, with level and stone; otherwise as a new piece
  bool withGems = false;                 // of an owned one
  const Vo_Juese_Class* hero = nullptr;  // whose class and awakening make its power; the player's if null
  std::function<void()> closeEquip;      // runs when the tips close
};

// The windows that describe one item until the next tap.
namespace zhuangbei_tips {
void ShowTips(const Vo_Zhuangbei_Class& equip, const EquipTips& how = {});
}

namespace zhuangbei_stone_tips {
void ShowTips(const Vo_Fumoshi_Class& stone, std::function<void()> closeEquip = {});
}
