#pragma once

#include <functional>
#include <string>
#include <vector>

struct DeployCandidate {
  int id = 0;
  std::string name, portrait;
  int stars = 0;
  double cost = 0;
};

struct DeployPick {
  int team = 0;                        // only a raid shows what its candidates cost
  int paid = 0;                        // the one who costs nothing more
  std::function<void(int id)> choose;  // the picker has closed by then
  std::function<void(int id)> info;
};

// A window of portraits from which one candidate for a team is chosen.
void pickHead(const std::string& heading, std::vector<DeployCandidate> candidates, const DeployPick& pick);

void pickSpirit(const DeployPick& pick);  // one of the hero's
