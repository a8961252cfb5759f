#pragma once
#include <filesystem>

// Throws when a row of the tables has a word that nothing reads, such as "waepon". The words of looks and
// noises are checked when these are made.
void checkSpelling(const std::filesystem::path& tables);
