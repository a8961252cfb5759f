#pragma once

#include <optional>

#include "valueobject/juexing_vo.h"
#include "zarn/model.h"

namespace Event {
inline constexpr zarn::Event<> EVENT_GIANT_UPDATE{"giant_update"};
}

// How far the player's hero is awakened.
class GiantModel : public BaseModel {
 public:
  void UpdateGiant(const pb::giant::Info& info) { (record_ ? *record_ : record_.emplace()).Update(info); }
  void clear() override { record_.reset(); }

  Vo_Juexing_Class* GetVo() { return record_ ? &*record_ : nullptr; }  // null until the server has told

 private:
  std::optional<Vo_Juexing_Class> record_;
};

inline constexpr The<GiantModel> giantModel;
