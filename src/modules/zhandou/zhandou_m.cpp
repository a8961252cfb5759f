/*
 * Spreads the granted loot cards over the sub-copies of a dungeon and keeps the pick-ups of random
 * copies findable by position. Card counts go from granted_ through a random draw into plan_,
 * while looted_ counts the dropped ones separately. columns_ holds indexes into pickups_, so
 * SetResources replaces both together.
 */
#include "modules/zhandou/zhandou_m.h"

#include <algorithm>
#include <cmath>

#include "engine/random.h"

namespace {

constexpr float kColumnWidth = 200;

// Rounds up, so x from just above 200 to 400 is column 2, and 0 itself is column 0.
int columnOf(float x) { return static_cast<int>(std::ceil(x / kColumnWidth)); }

// A special card if there is one, and any number of the normal ones.
LootCards drawShare(LootCards& left) {
  const LootCards share{std::min(left.specialCards, 1), (*chance)(0, left.normalCards)};
  left.specialCards -= share.specialCards;
  left.normalCards -= share.normalCards;
  return share;
}

}  // namespace

void FightModel::clear() {
  ClearData();
  ClearLootData();
  SetCurrentCopy({}, 0);
  isDrinking = false;
}

void FightModel::SetCurrentCopy(const Vo_Fuben_Class& copy, int sub) {
  copy_ = copy;
  sub_ = sub;
}

void FightModel::SetNormalCard(int count) { granted_.normalCards = std::clamp(count, 0, kMaxCards); }

void FightModel::SetSpecialCard(int count) { granted_.specialCards = std::clamp(count, 0, kMaxCards); }

// The last sub-copy draws first and also gets whatever is left. With 2 special and 5 normal cards
// over three sub-copies, it may draw 1 and 2, the first 1 and 1, the second 0 and 1; the remaining
// normal card goes to the last, and the sums are 2 and 5 again.
void FightModel::SetRandomLoot(int copy_id, int subCopies) {
  plan_.clear();
  LootCards left = granted_;
  LootCards& last = plan_[{copy_id, subCopies}];
  if (subCopies > 1 && left.specialCards > 0 && left.normalCards > 0) last = drawShare(left);
  for (int sub = 1; sub < subCopies && left.normalCards > 0; ++sub) plan_[{copy_id, sub}] = drawShare(left);
  last.specialCards += left.specialCards;
  last.normalCards += left.normalCards;
}

LootCards FightModel::GetRandomLoot(int copy_id) const {
  const auto share = plan_.find({copy_id, 1});
  return share == plan_.end() ? LootCards{} : share->second;
}

void FightModel::SetNormalLooted(int count) {
  if (count <= kMaxCards) looted_.normalCards = count;
}

void FightModel::SetSpecialLooted(int count) {
  if (count <= kMaxCards) looted_.specialCards = count;
}

void FightModel::SetRandomCopyId(int id, int subCopies) {
  // With four sub-copies this draws 1 to 3; a single one has no door.
  if (id > 0) mysterySub_ = subCopies < 2 ? 0 : (*chance)(subCopies - 1);
}

void FightModel::SetResources(std::vector<Pickup> pickups) {
  pickups_ = std::move(pickups);
  columns_.clear();
  for (std::size_t i = 0; i < pickups_.size(); ++i) columns_[columnOf(pickups_[i].position.x)].push_back(i);
}

// The span points into columns_ and is valid until the next SetResources.
std::span<const std::size_t> FightModel::GetContactList(float x) const {
  const auto column = columns_.find(columnOf(x));
  if (column == columns_.end()) return {};
  return column->second;
}

int FightModel::GetRequiredResource() const {
  return static_cast<int>(std::ranges::count(pickups_, true, &Pickup::get));
}

std::string FightModel::GetRandomResourceType() const {
  return pickups_.empty() ? "silver" : pickups_.front().res_type;
}

std::map<std::string, int> FightModel::GetExploreResourceCount() const {
  std::map<std::string, int> counts;
  for (const Pickup& pickup : pickups_) {
    if (pickup.get) ++counts[pickup.res_type];
  }
  return counts;
}

void FightModel::ClearLootData() {
  plan_.clear();
  granted_ = looted_ = {};
  SetResources({});
}
