#pragma once

#include <equip.pb.h>

#include <map>
#include <vector>

#include "modules/zhuangbei/events.h"
#include "valueobject/equips.h"
#include "valueobject/peifang_vo.h"
#include "zarn/model.h"

// A piece of equipment in the bag. Level, gems and stone belong to a slot, not to a piece, so `eq` has those
// of the piece that the hero wears in that slot.
struct BagEquip {
  int id = 0;            // its own, not its kind
  bool isChack = false;  // the player has looked at it
  Vo_Zhuangbei_Class eq;
};

struct BagStone {
  int id = 0;
  bool isChack = false;
  Vo_Fumoshi_Class vo;
};

// The equipment and the enchanting stones of the bag, as the server last listed them; equipService asks for
// the lists. Worn pieces, gems and recipes are the hero's.
class EquipModel : public BaseModel {
 public:
  void clear() override;

  const Equips& GetHeroEquips() const;
  const std::map<int, Vo_Baoshi_Class>& GetGems() const;  // used-up ones stay, with a count of 0
  const std::map<int, Vo_Peifang_Class>& GetRunes() const;
  int GetGemCount(int gem) const;
  int GetRuneCount(int rune) const;

  const std::map<int, BagEquip>& GetEquipList() const { return equips_; }
  void SetEquipList(const pb::equip::OnOpenEquipList& list);
  int SellEquip(int id);  // the coins that it brings; 0 for one that isn't there
  void OnDegreeUp(int id);
  bool chackEquip(int id);  // marks it as seen; true the first time

  const std::map<int, BagStone>& GetEnchStoneList() const { return stones_; }
  void SetEnchstoneList(const pb::equip::onGetEnchStoneList& list);
  void DeleteEnchstone(int id) { stones_.erase(id); }
  int SellStone(int id);
  bool chackStone(int id);

  // The pieces of the bag for the slot of a worn one: first those that can replace it, the strongest first.
  std::vector<BagEquip> GetCanUpgradeMaterial(const Vo_Zhuangbei_Class& worn) const;
  std::vector<BagStone> GetStonesByPower() const;  // the strongest first

  // The power that it has for the player's hero.
  int GetPower(const Vo_Zhuangbei_Class& equip) const;
  int GetPower(const Vo_Fumoshi_Class& stone) const;

 private:
  std::map<int, BagEquip> equips_;
  std::map<int, BagStone> stones_;
};

inline constexpr The<EquipModel> equipModel;

// Whether a piece of the bag may replace a worn one, once that has been strengthened far enough.
bool canAdvance(const Vo_Zhuangbei_Class& worn, const Vo_Zhuangbei_Class& material);
