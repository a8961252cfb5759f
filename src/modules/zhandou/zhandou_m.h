#pragma once

#include <map>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/geometry.h"
#include "valueobject/fuben_vo.h"
#include "zarn/model.h"

// A number of loot cards of each kind.
struct LootCards {
  int specialCards = 0, normalCards = 0;

  bool operator==(const LootCards&) const = default;
};

// A coin, holy stone or essence that lies on the map of a mystery or explore copy.
struct Pickup {
  std::string res_type;  // "silver", "jewel" or "element"
  Point position;
  int worth = 1;
  bool get = false;  // the hero has taken it
};

// What outlives one sub-copy of a dungeon: where the player is, the loot cards, the mystery door and the
// pick-ups.
class FightModel : public BaseModel {
 public:
  static constexpr int kMaxCards = 5;  // of each kind

  void clear() override;

  void SetCurrentCopy(const Vo_Fuben_Class& copy, int sub);
  const Vo_Fuben_Class& GetCurrentCopy() const { return copy_; }
  int GetCurrentCopySubId() const { return sub_; }
  int GetNextCopySubId() const { return sub_ + 1; }
  bool HasFinishedAllSubCopy() const { return sub_ == copy_.GetSubTotal(); }  // the last one is being fought

  // The cards that the server granted. Set both before SetRandomLoot spreads them over the sub-copies.
  void SetNormalCard(int count);
  void SetSpecialCard(int count);
  int GetNormalCard() const { return granted_.normalCards; }
  int GetSpecialCard() const { return granted_.specialCards; }
  void SetRandomLoot(int copy_id, int subCopies);
  LootCards GetRandomLoot(int copy_id) const;  // the share of the first sub-copy, which holds for all of them

  // The cards that have dropped. A count above kMaxCards is ignored.
  void SetNormalLooted(int count);
  void SetSpecialLooted(int count);
  int GetNormalLooted() const { return looted_.normalCards; }
  int GetSpecialLooted() const { return looted_.specialCards; }

  // Draws the sub-copy with the mystery door, never the last. Nothing for an id of 0.
  void SetRandomCopyId(int id, int subCopies);
  int GetRandomCopySubId() const { return mysterySub_; }  // 0 for none

  // A copy has either the pick-ups of its mystery copy or those of an explore copy.
  void SetResources(std::vector<Pickup> pickups);
  const std::vector<Pickup>& GetResources() const { return pickups_; }
  std::span<const std::size_t> GetContactList(float x) const;  // indexes of those in the column of x
  void TakeResource(std::size_t index) { pickups_.at(index).get = true; }
  int GetRequiredResource() const;  // how many are taken
  std::string GetRandomResourceType() const;
  int GetRandomResourceCount() const { return pickups_.empty() ? 0 : pickups_.front().worth; }  // in each
  std::map<std::string, int> GetExploreResourceCount() const;  // the taken ones, by type

  void ClearData() { mysterySub_ = 0; }
  void ClearLootData();

  bool isDrinking = false;    // a potion waits for the server
  bool awaitsResult = false;  // the copy is won, and the server has been told

 private:
  Vo_Fuben_Class copy_;
  int sub_ = 0;
  LootCards granted_, looted_;
  std::map<std::pair<int, int>, LootCards> plan_;  // by copy and sub-copy
  int mysterySub_ = 0;
  std::vector<Pickup> pickups_;
  std::map<int, std::vector<std::size_t>> columns_;
};

inline constexpr The<FightModel> fightModel;
