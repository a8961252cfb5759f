#pragma once

#include <functional>

// The windows that describe a gem or a recipe until the next tap.

struct GemTips {
  std::function<void(int gem_id)> compose;  // without it, or with nothing to compose, there is no such button
  std::function<void()> onClose;
};

void ShowGemTips(int gem_id, const GemTips& tips = {});

// A recipe's id is the level of the gem that it makes.
void ShowRuneTips(int rune_id, std::function<void()> onClose = nullptr);
