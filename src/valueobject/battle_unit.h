#pragma once

#include <map>
#include <string>
#include <vector>

#include "data/body.h"
#include "formula/attributes.h"
#include "valueobject/jineng_vo.h"

// Anyone who takes part in a battle. The battle knows no more of a unit than this, and changes only `hp` and
// `sp`. What a kind of unit doesn't need keeps its default.
struct BattleUnit : Attributes {
  static constexpr double kMaxSp = 200;  // of all that have skill points; only a talent gives more

  int id = 0;  // its kind
  int level = 1;
  std::string name;
  std::string avatar;                         // its skeleton
  const data::DressupRow* dressup = nullptr;  // the look that the skeleton is given; null for its own
  int zoom = 100;                             // percent
  int type = 0;                               // body type, 1 to 6
  std::string blood_icon;                     // the small head beside its health bar
  int sound = 0;                              // its row of music()
  int ai_id = 0;                              // 0 for none
  double attack_range = 0, guard_range = 0;   // points
  double attack_rate = 0;                     // seconds between timed skills; 0 for the usual ones
  bool isboss = false;
  int buff = 0;  // that its hits put on others; 0 for none

  struct Body {
    double width = 100, height = 130, weight = 19615;
  } avatarInfo;
  double weightScale = 1;

  std::vector<int> skill_ids;             // by slot, from 1
  std::map<int, Vo_Jineng_Class> skills;  // by id

  virtual ~BattleUnit() = default;

  void AddSp(double amount);  // up to kMaxSp
  int getHpPercent() const;
  int getSpPercent() const;
  double GetAvatarWeight() const { return avatarInfo.weight * weightScale; }
  const std::string& GetAvatarName() const { return dressup ? dressup->avatar : avatar; }
  const Vo_Jineng_Class* GetSkillByIndex(int slot) const;  // null when it has none there
  int GetSkillSoundId(int slot) const;                     // 0 for no sound
  int GetAttackSoundId(int move) const;

  // Adds what a talent of that type gives, for one battle: the next Refresh takes it away.
  void RefreshTalent(double value, int type);

  virtual double GetSkillAttack(const BattleUnit& /*target*/) const { return skill_attack; }
  virtual int GetBuffLevel() const { return -1; }   // below 0 its buff does nothing
  virtual bool IsHeadShot() const { return true; }  // no head shot kills it
  virtual bool IsMale() const { return true; }
  virtual void RestoreHpSp();

 protected:
  template <class Row>
  void takeRow(const Row& row);  // what the row has of the fields above
  void takeBody(const std::string& skeleton, double percent = 100);
  void takeLook(int changed_id);
  void learnSkills();  // each at level 1
};

template <class Row>
void BattleUnit::takeRow(const Row& row) {
  name = row.name;
  skill_ids = row.skills;
  if constexpr (requires { row.avatar; }) avatar = row.avatar;
  if constexpr (requires { row.changed_id; }) takeLook(row.changed_id);
  if constexpr (requires { row.zoom; }) zoom = row.zoom;
  if constexpr (requires { row.type; }) type = row.type;
  if constexpr (requires { row.blood_icon; }) blood_icon = row.blood_icon;
  if constexpr (requires { row.sound; }) sound = row.sound;
  if constexpr (requires { row.ai_id; }) ai_id = row.ai_id;
  if constexpr (requires { row.attack_range; }) attack_range = row.attack_range;
  if constexpr (requires { row.guard_range; }) guard_range = row.guard_range;
  if constexpr (requires { row.attack_rate; }) attack_rate = row.attack_rate;
  if constexpr (requires { row.buff; }) buff = row.buff;
}
