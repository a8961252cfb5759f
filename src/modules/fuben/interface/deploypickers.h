#pragma once

#include <functional>

struct DeployPick {
  int team = 0;                        // only a raid shows what its candidates cost
  std::function<void(int id)> choose;  // the picker has closed by then
  std::function<void(int id)> info;
};

// Windows of portraits from which one candidate for a team is chosen.
void pickSpirit(const DeployPick& pick);

// Lists those who are not in the team. The deploy bar uses the card picker instead.
void pickMercenary(const DeployPick& pick);
