#pragma once

#include "engine/node.h"

// Buttons that work before any login: they switch the music, change the servers and end the game.
void addGuestButtons(Node& pane);
