#pragma once

#include <iterator>

// A badge that one of the arena's first three ranks may take.
struct ArenaBadge {
  int rank;
  const char *name, *icon;
  int bonus;  // percent of all attributes, as players are told
};

inline constexpr ArenaBadge kArenaBadges[] = {{1, "自由徽章", "ui_arena_icon01.png", 12},
                                              {2, "镇守徽章", "ui_arena_icon02.png", 8},
                                              {3, "训练徽章", "ui_arena_icon03.png", 5}};

// Null for any other rank.
constexpr const ArenaBadge* arenaBadge(int rank) {
  return rank < 1 || rank > std::ssize(kArenaBadges) ? nullptr : &kArenaBadges[rank - 1];
}
