#pragma once
#include <filesystem>
#include <vector>

constexpr int kSoundRate = 22050;  // samples a second
using Samples = std::vector<float>;

// Writes samples into an Ogg file as Vorbis. The encoder adds to the peaks, so they must stay well below 1.
void writeOgg(const Samples& samples, const std::filesystem::path& file);
