#pragma once

#include <pump.pb.h>

#include <functional>
#include <memory>

#include "engine/node.h"

// The small windows over the tavern.

// The partner of the current stage, or a star-up card, over a dark screen that a tap anywhere dismisses.
std::shared_ptr<Node> newPrizeWindow(const pb::pump::Card& card, std::function<void()> onDismissed);

void openSoberWindow(int price, std::function<void()> onAccepted);
void openTavernInfo();
