#include "modules/vip/vip_m.h"

#include <algorithm>

#include "data/vip.h"
#include "formula/share.h"
#include "modules/juese/juese_m.h"
#include "util/descmanager.h"

int VipModel::GetLevelMax() { return static_cast<int>(data::vip_base().size()) - 1; }

std::string VipModel::GetVipInterest(int level) {
  const data::VipRow* row = data::vip_base().find(level);
  return row ? sayLines(row->desc) : " ";
}

std::vector<data::Reward> VipModel::GetPrivilegeLis(int level) {
  const data::VipRow* row = data::vip_base().find(level);
  return row ? row->privilege_package : std::vector<data::Reward>();
}

std::optional<int> VipModel::FetchAbleLevel(const std::string& key) {
  for (int level = 0; const data::VipRow* row = data::vip_base().find(level); ++level)
    if (std::ranges::count(row->unlock, key) > 0) return level;
  return std::nullopt;
}

int VipModel::GetGrowthValue() {
  const data::VipRow* next = data::vip_base().find(roleModel->GetCurrentRole().vip + 1);
  return next ? next->growth_value : 0;
}

int VipModel::missingGrowth() {
  return std::max(0, GetGrowthValue() - roleModel->GetCurrentRole().vip_growthValue);
}

double VipModel::progress() { return isHighest() ? 1 : 1 - shareOf(missingGrowth(), GetGrowthValue()); }
