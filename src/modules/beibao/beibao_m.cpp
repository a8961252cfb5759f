/*
 * Keeps the props in a map by id. AddProp, and through it SubProp and SetPropList, works out a new
 * count and hands it to UpdateProp, which refuses unknown ids and raises a negative count to 0.
 */
#include "modules/beibao/beibao_m.h"

#include <algorithm>
#include <climits>

#include "zarn/log.h"

int BagModel::GetPropNum(int id) const {
  const auto* prop = GetPorp(id);
  return prop ? prop->num : 0;
}

const Vo_Daoju_Class* BagModel::GetPorp(int id) const {
  const auto found = props_.find(id);
  return found == props_.end() ? nullptr : &found->second;
}

std::vector<Vo_Daoju_Class> BagModel::GetPropList() const {
  std::vector<Vo_Daoju_Class> list;
  list.reserve(props_.size());
  for (const auto& [id, prop] : props_) list.push_back(prop);
  return list;
}

void BagModel::SetPropList(const pb::bag::OnGet& reply) {
  props_.clear();
  // Adding sums up an id that the reply names twice: 3 and 4 make 7.
  for (const auto& item : reply.items()) AddProp(item.id(), item.num());
}

void BagModel::UpdateProp(int id, int count) {
  if (!data::prop().find(id)) return vellog("not exist prop id: %s", id);
  // Makes an entry only for a new id; one that falls to 0 stays in the map.
  props_.try_emplace(id, id).first->second.num = std::max(count, 0);
}

void BagModel::AddProp(int id, int count) {
  // Summed in 64 bits and capped, so that a large gain can't wrap round to a negative count.
  const std::int64_t sum = std::int64_t{GetPropNum(id)} + count;
  UpdateProp(id, static_cast<int>(std::min<std::int64_t>(sum, INT_MAX)));
}

void BagModel::SubProp(int id, int count) {
  if (GetPorp(id)) AddProp(id, -count);
}

int BagModel::getMpRewardCount() const {
  const auto* potion = GetPorp(kMpPotion);
  return potion ? potion->get_reward().num : 0;
}
