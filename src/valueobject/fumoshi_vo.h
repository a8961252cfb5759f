#pragma once

#include <array>
#include <string>
#include <vector>

#include "data/equip.h"
#include "formula/attributes.h"
#include "formula/awakening.h"
#include "valueobject/row.h"

namespace pb {
class Equip;
}
namespace pb::equip {
class onGetEnchStoneList_Stone;
}

// An enchanting stone, in the bag or on a piece of equipment.
struct Vo_Fumoshi_Class {
  int level = 1, prefix = 0, quality = 0;
  std::array<int, 4> attrs{};  // rows of enchanting_stone_attr, 0 for an empty place
  double enchanting_rand = 0;  // how strong it is, in percent

  void Update(const pb::equip::onGetEnchStoneList_Stone& message);  // of the bag
  void Update(const pb::Equip& message);                            // of the piece that carries it

  std::vector<const data::EnchantAttrRow*> GetAttrs() const;
  Attributes GetAllAttr() const;
  double GetPower(int hero_id, const formula::Awakening& owner = {}) const;

  int GetRatio() const;     // percent of enchantings that succeed; 0 for a stone without prefix
  int GetCost() const;      // diamonds that make one certain
  double GetPride() const;  // coins for selling it

  std::string GetPrefixName() const;
  static std::string GetSource();  // where stones are found
  std::string GetIconFileName() const;
  std::string GetSmallIconFileName() const;

  Row<data::EnchantStoneRow> row;
};
