#pragma once

#include <giant.pb.h>
#include <role.pb.h>

#include <optional>
#include <string>
#include <vector>

#include "battle/map/maplayout.h"
#include "data/map_sheets.h"

// The settings and the test player of the developer tools. resource/harness.json explains each.
struct TestConfig {
  static TestConfig read();  // from the file, every time; a fault in it is an error

  int snippet = 0;

  int copy_id = 0, copy_sub_id = 0;
  std::optional<int> MapResource;                         // only with its switch on
  std::optional<std::vector<MapMonster>> customMonsters;  // the same; their places don't count
  struct HitPoints {
    double m_heroHP = 0, m_robotHP = 0;
  };
  std::optional<HitPoints> hitPoints;

  pb::role::Update role;  // with its hero's equipment and skills
  pb::giant::Info giant;
  std::vector<pb::Mercenary> mercenarys;
  std::vector<int> playedMercenarys;
  int playedSpirit = 0;

  struct Plunder {
    pb::Rival rival;
    std::vector<pb::Building> defence_info;
    std::optional<pb::Mercenary> beast_info;
  } plunder;

  std::vector<std::string> modules;  // whose sheets the pane viewer loads

  std::string heroTable, enemyTable;
  std::vector<std::string> heroJsonTable;
  bool test_enemy = false;

  // The name this many steps further in heroJsonTable, starting again at its end. An unknown name is returned
  // as it is.
  std::string nameAfter(const std::string& name, int steps) const;
};

// A set of sprite sheets and the shared sets that it needs. What copy_map_base lacks is left out.
std::vector<const data::MapSheetsRow*> GetMapResource(int id);
