#pragma once
#include <filesystem>
#include <map>
#include <string>

#include "studio.h"

// All sizes and places in these files are points; the pictures have DENSITY pixels to each.

using Frames = std::map<std::string, std::string>;  // frame name to "WIDTHxHEIGHT look"

// Paints the frames of one sheet and writes FILE.png and the property list FILE.plist.
void paintSheet(const Studio& studio, const Frames& frames, const std::filesystem::path& file, int density);

// Paints one picture into a file of its own.
void paintPicture(const Studio& studio, const std::string& look, const std::filesystem::path& file,
                  int density);

// Paints the digits of a number font: FILE.fnt and FILE.png.
void paintFont(const Studio& studio, const Json& font, const std::filesystem::path& file, int density);
