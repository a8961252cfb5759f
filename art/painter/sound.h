#pragma once
#include <filesystem>
#include <string>

#include "colour.h"

// Plays a noise of the table into a file: "SECONDS + WAVE FROM>TO [at=] [for=] [gain=] [soft=]" with a wave
// of sine, square, saw, bell, string or hiss, gliding from one pitch in hertz to another.
void playNoise(const std::string& noise, const std::filesystem::path& file);

// Plays a piece of music: tempo, chords and the tracks that stand on them. It loops without a seam.
void playMusic(const Json& piece, const std::filesystem::path& file);
