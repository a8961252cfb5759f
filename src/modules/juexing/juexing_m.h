#pragma once

#include <optional>

#include "modules/juexing/events.h"
#include "valueobject/juexing_vo.h"
#include "valueobject/pingjia_vo.h"
#include "zarn/model.h"

// How far the player's hero is awakened. Until the server has told, he has no energy and no grade.
class GiantModel : public BaseModel {
 public:
  void UpdateGiant(const pb::giant::Info& info);
  void clear() override { record_.reset(); }

  Vo_Juexing_Class* GetVo() { return record_ ? &*record_ : nullptr; }  // null until the server has told
  Vo_Juexing_Class known() const { return record_.value_or(Vo_Juexing_Class()); }  // a new one until then
  bool CanUpgrade() const { return record_ && record_->CanUpgrade(); }
  int duration() const { return known().stage()->duration_time; }  // of the giant form, in seconds

  // Battles gather energy, and spend it on the giant form.
  int GetGiantEnergy() const { return record_ ? record_->energy : 0; }
  static constexpr int GetChangeGiantValue() { return Vo_Juexing_Class::kTriggerEnergy; }
  bool CanChange() const { return record_ && record_->CanChange(); }
  int AddEnergy(int amount) { return record().AddEnergy(amount); }  // the new energy
  void UpdateEnergy(int energy) { record().energy = energy; }

  // Grades of an AppraisalItem: the one reached, the one after it, and the one that the stage asks for.
  std::optional<Vo_Pingjia_Class> GetCurrentCondVo(int item) const;
  std::optional<Vo_Pingjia_Class> GetNextCondVo(int item) const;
  std::optional<Vo_Pingjia_Class> GetCondVo(int item) const;

 private:
  Vo_Juexing_Class& record() { return record_ ? *record_ : record_.emplace(); }

  std::optional<Vo_Juexing_Class> record_;
};

inline constexpr The<GiantModel> giantModel;
