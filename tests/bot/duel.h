#pragma once

#include <optional>

// An arena fight between two classes of hero, each steered by its own AI script, on the running scene.
// Answers how many seconds it took; nothing when both still stand after ten minutes.
std::optional<double> playDuel(int left_hero, int right_hero);
