#include "modules/juexing/juexing_m.h"

#include <algorithm>

#include "zarn/log.h"

namespace {

constexpr struct {
  std::string_view key;
  double GiantAdd::*field;
} kBonuses[] = {{"enchanting_add", &GiantAdd::enchanting_add},
                {"mercenary_hurt", &GiantAdd::mercenary_hurt},
                {"equip_attr_add", &GiantAdd::equip_attr_add},
                {"gem_attr_add", &GiantAdd::gem_attr_add},
                {"mercenary_hp_add", &GiantAdd::mercenary_hp_add}};

std::optional<Vo_Pingjia_Class> appraisal(int id) {
  if (!data::giant_cond().find(id)) return {};
  return Vo_Pingjia_Class(id);
}

}  // namespace

void GiantModel::UpdateGiant(const pb::giant::Info& info) {
  record().Update(info);
  std::erase_if(record().conditions, [](int id) {
    const bool unknown = formula::giant_parse_appraisal(id) != 0 && !data::giant_cond().find(id);
    if (unknown) vellog("id %s not found in condvo", id);
    return unknown;
  });
}

GiantAdd GiantModel::GetAdd() const {
  if (!record_) return {};
  const auto stage = record_->stage();
  GiantAdd add{.duration = static_cast<double>(stage->duration_time),
               .normal_par = stage->par.normad_par,
               .normal_base = static_cast<double>(stage->par.normal_base),
               .skill_par = stage->par.skill_par,
               .skill_base = static_cast<double>(stage->par.skill_base),
               .hp_par = stage->par.hp_par,
               .crit_base = static_cast<double>(stage->par.crit_base)};
  for (const int id : record_->conditions) {
    const auto grade = appraisal(id);
    for (const auto& bonus : kBonuses)
      if (grade && grade->row->add.name == bonus.key) add.*bonus.field += grade->GetAdd();
  }
  return add;
}

std::optional<Vo_Pingjia_Class> GiantModel::GetCurrentCondVo(int item) const {
  return appraisal(known().GetCurrentCondId(item));
}
std::optional<Vo_Pingjia_Class> GiantModel::GetNextCondVo(int item) const {
  return appraisal(known().GetNextCondId(item));
}
std::optional<Vo_Pingjia_Class> GiantModel::GetCondVo(int item) const {
  return appraisal(known().GetCondId(item));
}
