#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/menu.h"

// The button that changes between the developers' own servers and those that all can reach. It lies in the
// upper left corner of a menu in the middle of the screen; `changed` gets the address of the new center
// server.
std::shared_ptr<MenuItem> NewChangeServer(std::function<void(const std::string& center)> changed);
