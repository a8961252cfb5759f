#pragma once

#include <optional>
#include <string>
#include <vector>

#include "modules/lingdi/interface/windows/pieces.h"
#include "modules/lingdi/lingdi_m.h"

// All that the upgrade window says of a building and its next level.
struct UpgradeOffer {
  enum class State {
    ready,    // `action` is the text of the button
    blocked,  // ... the requirement that is not met
    closed,   // ... why there is no upgrade: the highest level, or work in progress
  };

  // A value that grows with the levels.
  struct Gauge {
    std::string icon;
    int now = 0, next = 0, most = 0;
    bool showsGain = false;
    bool hourly = false;  // a production; otherwise a capacity
  };

  Manor building = Manor::Castle;
  State state = State::closed;
  std::string title, action;
  std::string priceCaption;  // while it is blocked
  ManorPrice price;
  std::optional<int> time;  // seconds

  std::vector<Gauge> gauges;
  std::vector<IconCell> unlocks;  // what the next level brings
  std::string text;               // in the place of the unlocks, if there are none

  std::string infoTitle, infoText;  // of the information window
};

UpgradeOffer upgradeOffer(Manor building);
