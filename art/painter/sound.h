#pragma once
#include <filesystem>
#include <string>

#include "colour.h"

// Plays a noise of the table into a file; the head of sounds.json tells how one is written. Chance in it
// depends on the name of the file.
void playNoise(const std::string& noise, const std::filesystem::path& file);

// Plays a piece of music: tempo, chords and the tracks that stand on them. It loops without a seam.
void playMusic(const Json& piece, const std::filesystem::path& file);
