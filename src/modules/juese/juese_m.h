#pragma once

#include <role.pb.h>

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "config/resources.h"
#include "valueobject/juese_vo.h"
#include "zarn/model.h"

namespace Event {

inline constexpr zarn::Event<pb::role::onQuery> EVENT_ROLE_QUERY{"Event.EVENT_ROLE_QUERY"};
inline constexpr zarn::Event<pb::role::onLogin> EVENT_ROLE_ONLOGIN{"Event.EVENT_ROLE_ONLOGIN"};
inline constexpr zarn::Event<pb::role::onCreate> EVENT_ROLE_ONCREATE{"Event.EVENT_ROLE_ONCREATE"};
inline constexpr zarn::Event<pb::role::onGetNick> EVENT_ROLE_ONGETNICK{"Event.EVENT_ROLE_ONGETNICK"};

// The server has told something new of the hero; the main screen passes it on as EVENT_ROLE_DATA_CHANGE.
inline constexpr zarn::Event<> EVENT_ROLE_NTF_INFO{"Event.EVENT_ROLE_NTF_INFO"};
inline constexpr zarn::Event<> EVENT_ROLE_DATA_CHANGE{"Event.EVENT_ROLE_DATA_CHANGE"};

// Parts of the same news: the unlock groups opened so far, and the friends who wait for an answer.
inline constexpr zarn::Event<std::vector<int>> EVENT_FUNC_INIT{"Event.EVENT_FUNC_INIT"};
inline constexpr zarn::Event<int> EVENT_FRIENDS_HASINVITE{"Event.EVENT_FRIENDS_HASINVITE"};

}  // namespace Event

// The player's hero, with all that the server keeps of the player's role. Plain values are the hero's own:
//
//   roleModel->GetCurrentRole().energy
class RoleModel : public BaseModel {
 public:
  void Update(const pb::role::Update& push);
  void Refresh();  // reckons the hero anew, and then all who fight for him
  void clear() override;

  Vo_Juese_Class& GetCurrentRole() { return hero_; }
  int getRoleIndex() const { return hero_.id % 10; }  // 1 to 4
  std::string getHeroIcon(std::optional<int> hero = {}) const;

  // How much the player has, wherever it is kept.
  std::int64_t GetResource(Resource kind) const;
  std::int64_t GetResource(Spend kind) const { return GetResource(stockOf(kind).value()); }
  bool IsEnoughResource(Resource kind, std::int64_t amount) const { return amount <= GetResource(kind); }
  bool IsEnoughResource(Spend kind, std::int64_t amount) const { return amount <= GetResource(kind); }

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
  bool IsHeroFullStar() const { return hero_.star == GetHeroMaxStar(); }

  // Skills open one by one, each with a function of its own from 122 on.
  void InitSkillEnable(const std::function<bool(int function)>& isOpen);

 private:
  Vo_Juese_Class hero_;
  int guide_ = 0, energyBought_ = 0;
  std::optional<int> energyLeft_;
};

inline constexpr The<RoleModel> roleModel;
