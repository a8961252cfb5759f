#pragma once

#include <filesystem>

// Saves pictures of all layouts side by side, filled with their samples: layouts-DIRECTORY-1.png and so on.
void saveContactSheets(const std::filesystem::path& folder);
