/*
 * Takes in the server's account of the giant and looks up grades by the ids that the giant gives
 * for an item.
 */
#include "modules/juexing/juexing_m.h"

#include <algorithm>

#include "zarn/log.h"

namespace {

// Empty for an id without a row in giant_cond.
std::optional<Vo_Pingjia_Class> appraisal(int id) {
  if (!data::giant_cond().find(id)) return {};
  return Vo_Pingjia_Class(id);
}

}  // namespace

void GiantModel::UpdateGiant(const pb::giant::Info& info) {
  record().Update(info);
  std::erase_if(record().conditions, [](int id) {
    // An id whose appraisal is 0 stays even without a row; other unknown ids are logged and
    // dropped.
    const bool unknown = formula::giant_parse_appraisal(id) != 0 && !data::giant_cond().find(id);
    if (unknown) vellog("id %s not found in condvo", id);
    return unknown;
  });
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
