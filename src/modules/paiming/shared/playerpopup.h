#pragma once

#include <functional>
#include <string>
#include <vector>

struct PlayerAction {
  std::string text;
  std::function<void()> run;
};

// One or two things to do about another player, in the middle of the screen. Any tap closes it.
void showPlayerPopup(const std::vector<PlayerAction>& actions);
