#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "data/hero.h"
#include "valueobject/equips.h"
#include "valueobject/jingling_vo.h"
#include "valueobject/jobtimer.h"
#include "valueobject/mercenary.h"
#include "valueobject/peifang_vo.h"
#include "valueobject/zhouwu_vo.h"

namespace pb {
class Hero;
}
namespace pb::role {
class Update;
}

// A hero: the player's own, or one that is met in the arena or looked at. The first UpdateHero decides its
// class, so each hero that is met needs a new record.
struct Vo_Juese_Class : BattleUnit {
  std::int64_t exp = 0;
  int star = 0;
  JobTimer remain;                  // of the star advance that runs
  int badge_id = 0;                 // arena badge, 1 the best to 3; 0 for none
  std::vector<int> giant_evaluate;  // awakening grades
  Equips equips;
  double power = 0;

  // What only the player's own hero has.
  std::string nick = "nil";  // the server's word for nameless
  std::int64_t gold = 1;     // diamonds
  std::int64_t military_exploit = 5;
  int friendship_point = 0;
  int energy = 8, max_energy = 0;
  int cur_activity = 0, max_activity = 0;
  int arena_badge = 0, arena_integral = 0, arena_rank = 0;
  int model_clothes_id = 0;  // dress-up
  int vip = 0, vip_canAward = 0, vip_growthValue = 0;
  struct {
    int remain = 0, cdtime = 0;  // seconds under the shield, and until another can be bought
  } protected_;
  int mail = 0;                         // reports of raids that wait to be read
  int mercenary_dispatch_id = 0;        // the card that guards the fortress, 0 for none
  std::map<int, Vo_Baoshi_Class> gems;  // of the bag
  std::map<int, Vo_Peifang_Class> runes;
  std::map<int, Vo_Jingling_Class> spirits;
  std::map<int, Vo_Zhouwu_Class> magics;
  std::map<int, std::shared_ptr<Mercenary>> mercenarys;  // cards by their own id, companions by their kind

  // Who fights beside it, for each kind of battle: TYPE_COPY_NORMAL and so on.
  struct Team {
    int spirit = 0;                 // 0 for none
    std::map<int, int> mercenarys;  // by position, 2 and 3
  };
  std::map<int, Team> teams;

  Vo_Juese_Class();
  void Update(const pb::role::Update& message);
  void UpdateHero(const pb::Hero& message);
  void Refresh();  // recomputes all attributes and fills the hit points

  const Vo_Jingling_Class* GetPlayedSpirit(int battle) const;
  std::vector<std::shared_ptr<Mercenary>> GetPlayedMercenary(int battle) const;

  double GetPowerOfKind(int kind) const;  // POWER_ALLEQUIP and so on; 0 for POWER_ALLMERCENARY
  int GetMaxExp() const;
  int GetMaxBuyEnery() const;
  int GetIcon() const;
  std::string GetCircleAvatarName() const;

  bool IsMale() const override { return id != 1003; }
  void RestoreHpSp() override;  // after a battle, with its mercenaries

  Row<data::HeroRow> row;
};
