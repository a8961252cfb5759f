#pragma once

#include "engine/node.h"

// What a player may want before any login: silence, other servers, or to leave.
void addGuestButtons(Node& pane);
