#pragma once

#include <string>

#include "player.h"

// Lights a red dot or puts it out, by its name in redpoint.json: "task", "mail". The client is told with the
// other changes.
void setRedpoint(Player& player, const std::string& name, bool lit);
