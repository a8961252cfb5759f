#pragma once

#include <array>
#include <optional>
#include <string>
#include <string_view>

// The buildings of the territory, by their keys and with their numbers.
enum class Manor {
  Castle = 1,
  GoldMiner,
  Skill,  // training camp
  GoldRepository,
  SoulAlter,    // advance institute
  DamnFactory,  // cursed-item factory
  Elves,        // spirit temple
  HeroAltar,    // tavern
  Strengthen,   // smithy
  Plunder,      // plunder institute
  Medical,      // military institute
  JewelMiner,
  ElementMiner,
  ElementRepository,
  JewelRepository,
};

// What a building is called in different places.
struct ManorNames {
  Manor building;
  const char* key;     // in the tutorial's steps and on the map
  const char* server;  // in requests and tables
  const char* shown;
  int function;  // whose switch opens it
};

// In the order of the numbers.
inline constexpr std::array<ManorNames, 15> kManors{{
    {Manor::Castle, "Castle", "town", "城堡", 101},
    {Manor::GoldMiner, "GoldMiner", "silver_mineral", "金矿", 102},
    {Manor::Skill, "Skill", "training", "训练营", 110},
    {Manor::GoldRepository, "GoldRepository", "silver_repository", "金库", 105},
    {Manor::SoulAlter, "SoulAlter", "advance_institute", "进阶所", 115},
    {Manor::DamnFactory, "DamnFactory", "magic_factory", "咒物工场", 113},
    {Manor::Elves, "Elves", "spirit_temple", "精灵圣堂", 114},
    {Manor::HeroAltar, "HeroAltar", "mercenary_tavern", "酒馆", 116},
    {Manor::Strengthen, "Strengthen", "smithy", "装备研究所", 135},
    {Manor::Plunder, "Plunder", "plunder_institute", "掠夺研究所", 111},
    {Manor::Medical, "Medical", "military_institute", "军事学院", 112},
    {Manor::JewelMiner, "JewelMiner", "jewel_mineral", "圣石矿", 103},
    {Manor::ElementMiner, "ElementMiner", "element_mineral", "精华矿", 104},
    {Manor::ElementRepository, "ElementRepository", "element_repository", "精华库", 107},
    {Manor::JewelRepository, "JewelRepository", "jewel_repository", "圣石库", 106},
}};

inline constexpr std::array kMines{Manor::GoldMiner, Manor::JewelMiner, Manor::ElementMiner};

constexpr const ManorNames& namesOf(Manor building) { return kManors.at(static_cast<int>(building) - 1); }

constexpr bool isMine(Manor building) {
  return building == Manor::GoldMiner || building == Manor::JewelMiner || building == Manor::ElementMiner;
}
constexpr bool isInstitute(Manor building) {
  return building == Manor::Plunder || building == Manor::Medical;
}

constexpr std::optional<Manor> manorOfKey(std::string_view key) {
  for (const ManorNames& names : kManors)
    if (names.key == key) return names.building;
  return {};
}

// Something that takes time, as requests name it: a building; an institute with a tech; or "spirit",
// "magic", "hero" or "mercenary" with the id of what gains a star.
struct ManorJob {
  std::string name;
  int sub_id = 0;

  friend auto operator<=>(const ManorJob&, const ManorJob&) = default;
};

inline ManorJob jobOf(Manor building, int tech = 0) { return {namesOf(building).server, tech}; }

// The name under which a step with a building is reported to the tutorial.
inline std::string guideStep(const std::string& operation, Manor building) {
  return "OP_GEVENT_MANOR_" + operation + namesOf(building).key;
}
