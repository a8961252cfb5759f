#pragma once

#include <string>

#include "engine/editbox.h"

// Puts an EditBox called "editbox" in the place of a layout's element, with a limit on the number of
// characters.
void replaceByInputBox(Node& place, const std::string& placeholder, std::size_t most);
