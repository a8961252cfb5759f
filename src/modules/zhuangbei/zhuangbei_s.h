#pragma once

#include <vector>

#include "message/service.h"

// Speaks to the blacksmith of the game server. Nothing here waits: what changes comes with the role's push,
// and the verdict as an operation code or a notification of events.h. `equip_id` is the kind of a worn piece;
// the other ids of pieces and stones are those of the bag.
class EquipService : public BaseService {
 public:
  enum Enchanting { byChance = 1, forCertain = 2 };

  EquipService();

  void reqStrengthen(int equip_id);
  void MosaicGem(int equip_id, int pos, int gem_id);
  void UpgradeGem(int equip_id, int pos, int current_gem_id);
  void FusionGem(int gem_id, int rune_id);  // the gems that are used up, and the recipe
  void DegreeUp(int equip_id, int target_id);
  void EquipEnchanting(Enchanting how, int equip_id, int stone_id);

  void OpenEquipList();     // answered by EVENT_EQUIP_GETEQUIPLIST
  void getEnchStoneList();  // answered by EVENT_EQUIP_GETSTONELIST

  // The player looks at it: marks it as seen, and tells the server the first time.
  void Checkequip(int id);
  void checkEnch(int id);

  void SellEquip(const std::vector<int>& ids);      // answered by opcode::RESLIST_FRESH_EQUIP
  void sellEnchStone(const std::vector<int>& ids);  // answered by opcode::RESLIST_FRESH_STONE
};

inline constexpr The<EquipService> equipService;
