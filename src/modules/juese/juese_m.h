#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "config/resources.h"
#include "modules/juese/events.h"
#include "valueobject/juese_vo.h"
#include "zarn/model.h"

namespace pb::role {
class Update;
}

// The player's hero, with all that the server keeps of the player's role. Plain values are the hero's own:
//
//   roleModel->GetCurrentRole().energy
class RoleModel : public BaseModel {
 public:
  void Update(const pb::role::Update& push);
  void Refresh();  // recomputes the hero's attributes, then those of his companions
  void clear() override;

  Vo_Juese_Class& GetCurrentRole() { return hero_; }

  // How much the player has, wherever it is kept.
  std::int64_t GetResource(Resource kind) const;
  std::int64_t GetResource(Spend kind) const { return GetResource(stockOf(kind).value()); }
  bool IsEnoughResource(Resource kind, std::int64_t amount) const { return amount <= GetResource(kind); }
  bool IsEnoughResource(Spend kind, std::int64_t amount) const { return amount <= GetResource(kind); }

  // The companions of a team, TYPE_COPY_NORMAL and so on: a card at position 2 or 3, the spirit at 4. They
  // are kept here only; the server learns of them from whoever deploys them. 0 is nobody.
  void SetPlayedCharacter(int team, int position, int id);
  void DeletePlayedCharacter(int team, int position) { SetPlayedCharacter(team, position, 0); }
  int GetPlayedCharacter(int team, int position) const;

  // The same for the team of the dungeons, and the card that guards the fortress.
  int GetMercenaryFirst() const;
  int GetMercenarySecond() const;
  int GetCopySpriteId() const;
  int GetDefenceMercenary() const { return hero_.mercenary_dispatch_id; }
  void SetMercenaryFirst(int card = 0);
  void SetMercenarySecond(int card = 0);
  void SetDefenceMercenary(int card = 0) { hero_.mercenary_dispatch_id = card; }

  // The mercenaries that can fight for the hero. The key is a card, or the kind of an older companion.
  void UpdateMercenaryNew(int card, std::shared_ptr<Mercenary> mercenary);
  // Never null. For a key that he lacks it is a new one of that kind, or a nameless one if the key is no
  // kind or is a deployed card that has not arrived yet.
  std::shared_ptr<Mercenary> getMercenaryDataWithId(int key) const;

  int GetVipLevelNext(std::optional<int> level = {}) const;
  int GetNodeId() const { return guide_; }  // the step of the tutorial to go on from, 0 for none
  void SetNodeId(int node) { guide_ = node; }

  // Purchases of energy today.
  int GetEnerBuyTime() const { return energyBought_; }
  int GetEnerLeftTime() const;
  void SetEnerBuyTime(int times) { energyBought_ = times; }
  void SetEnerLeftTime(int times) { energyLeft_ = times; }

  // Counts over the worn equipment.
  int GetNumOfEquipQuality(int least) const;
  int GetNumOfEquipLevel(int least) const;
  int GetNumOfEquipGem(int least) const;  // gems, not pieces
  int GetNumOfEquipStone(int least) const;

  // What a star brings: the five attributes that grow with it, now, at the next star and at the last.
  struct StarGrowth {
    Attributes cur, next, max;
  };
  StarGrowth GetHeroUpStarData() const;
  static constexpr int GetHeroMaxStar() { return 5; }

  // Skills open one by one, each with a function of its own from kFirstSkillFunction on.
  void InitSkillEnable(const std::function<bool(int function)>& isOpen);

 private:
  bool isDeployed(int card) const;

  Vo_Juese_Class hero_;
  int guide_ = 0, energyBought_ = 0;
  std::optional<int> energyLeft_;
};

inline constexpr The<RoleModel> roleModel;
