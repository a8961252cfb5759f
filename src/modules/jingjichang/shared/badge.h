#pragma once

#include <iterator>

#include "formula/hero.h"

// A badge that one of the arena's first three ranks may take.
struct ArenaBadge {
  int rank;
  const char *name, *icon;

  double bonus() const { return (formula::get_badge_add_percent(rank) - 1) * 100; }  // of all attributes
};

inline constexpr ArenaBadge kArenaBadges[] = {{1, "自由徽章", "ui_arena_icon01.png"},
                                              {2, "镇守徽章", "ui_arena_icon02.png"},
                                              {3, "训练徽章", "ui_arena_icon03.png"}};

// Null for any other rank.
constexpr const ArenaBadge* arenaBadge(int rank) {
  return rank < 1 || rank > std::ssize(kArenaBadges) ? nullptr : &kArenaBadges[rank - 1];
}
