#pragma once

inline constexpr int kExploreLevel = 15;  // of the hero, from which on he may explore
