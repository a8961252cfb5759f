#pragma once

#include <algorithm>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "data/equip.h"
#include "valueobject/baoshi_vo.h"
#include "valueobject/fumoshi_vo.h"

namespace pb::equip {
class OnOpenEquipList_BagEquip;
}

// A piece of equipment. Strengthening, gems and stone belong to the slot that it is worn in; a piece in the
// bag is shown with those of the worn one.
struct Vo_Zhuangbei_Class {
  static constexpr int kTopLevel = 80, kTopQuality = 4;

  int id = 0;
  int level = 1;                         // of strengthening
  int quality = 1;                       // 1 to 4
  int prefix = 1;                        // how well it is made, 1 to 5; `rand` says it exactly
  Attributes rand;                       // factors on what each level adds
  std::map<int, Vo_Baoshi_Class> holes;  // gems, by hole 1 or 2
  std::optional<Vo_Fumoshi_Class> enchstone;

  Vo_Zhuangbei_Class() = default;
  explicit Vo_Zhuangbei_Class(int id, int quality = 1, int prefix = 1);
  void Update(const pb::Equip& message);                            // worn
  void Update(const pb::equip::OnOpenEquipList_BagEquip& message);  // in the bag
  void Refresh();                                                   // after a change of the fields above

  // What it gives, by where it comes from; Refresh makes them.
  Attributes base;   // the piece as it is strengthened
  Attributes gems;   // added by its gems, ...
  Attributes stone;  // ... and by its stone

  int nextLevel() const { return std::min(level + 1, kTopLevel); }
  Attributes GetTotal() const;
  Attributes GetGrow() const;                // what each level adds
  Attributes GetStrengthened(int to) const;  // `base` at another level

  // The attributes that the piece itself gives, now and at its next level.
  struct Growth {
    std::string_view attribute;
    double curr, next;
  };
  std::vector<Growth> GetAttrBaseData() const;

  double GetPower(int hero_id, const formula::Awakening& owner) const;
  double GetPower_base(const formula::Awakening& owner) const;  // without gems and stone
  double GetPower_null() const;                                 // the same at level 1

  const data::EquipQuality& info() const;  // its name, picture and growths at its quality
  std::string GetNameByQuality() const;
  std::string GetIconFileName() const;
  double GetPride() const;  // coins for selling it

  Row<data::EquipRow> row;
};
