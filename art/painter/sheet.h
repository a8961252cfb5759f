#pragma once
#include <filesystem>
#include <map>
#include <string>

#include "studio.h"

// All sizes and places in these files are points; the pictures have DENSITY pixels to each.

using Frames = std::map<std::string, std::string>;  // frame name to "WIDTHxHEIGHT look"

// What went wrong with a frame; begins with its name.
struct FrameError : std::runtime_error {
  FrameError(const std::string& name, const std::string& fault)
      : std::runtime_error(name + ": " + fault), frame(name) {}
  std::string frame;
};

// Paints the frames of one sheet and writes FILE.png and the property list FILE.plist. In pages, what the
// first holds no more goes to FILE-2.png and so on.
void paintSheet(const Studio& studio, const Frames& frames, const std::filesystem::path& file, int density,
                bool inPages = false);
std::filesystem::path pageOf(const std::filesystem::path& file, int number);

// Paints one picture into a file of its own.
void paintPicture(const Studio& studio, const std::string& look, const std::filesystem::path& file,
                  int density);

// Paints the digits of all number fonts into one picture, FOLDER/numbers.png, and writes FOLDER/NAME.fnt for
// each.
void paintFonts(const Studio& studio, const Json& fonts, const std::filesystem::path& folder, int density);
