#pragma once

// Switches that tune the battle, the arena and the awakening.
namespace GameConfig {

inline constexpr int hero_sprint_speed = 250;  // of heroes and soldiers, the only ones that sprint
inline constexpr int hero_sprint_hurt = 25;    // percent of a normal attack that one made in a sprint does
inline constexpr float arena_hero_scaling = 0.8F;
inline constexpr bool open_charge = false;
inline constexpr bool open_all_character = false;
inline constexpr bool arena_control = false;  // true: the player fights the arena battle, not the hero's AI

// The awakening energy of a monster that dies in a dungeon. It gives some when a random number from 1 to 100
// is below the probability.
inline constexpr int gaint_energy_probability = 90;
inline constexpr int gaint_energy_lower_limit = 4;
inline constexpr int gaint_energy_upper_limit = 6;

// What the AI asks: whether heroes cast their ultimate skill by themselves in dungeons, and how many points
// from the end of the fighting ground count as its edge.
inline constexpr bool copy_auto_ultimate_skill = false;
inline constexpr int map_edge_range = 100;

}  // namespace GameConfig
