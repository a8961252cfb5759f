/*
 * Holds the client's copy of the fortress and the beast cards, and sends nothing itself.
 * InitDefence replaces the grid, counts and guard with the server's state; after that, single
 * buildings are changed by uid, and tick runs down their remaining seconds. Closing the editor
 * clears counts, guard and the upgrade choice but leaves the grid, so that timers can go on.
 */
#include "modules/yaosai/yaosai_m.h"

#include <algorithm>

#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "zarn/format.h"
#include "zarn/log.h"

using fortress::Building;
using fortress::Kind;
using fortress::Uid;

constexpr int kRedQuality = 5;

void DefenceModel::InitDefence(const FortressState& state) {
  // The castle level sets the number of screens, so it must be known before the buildings are
  // added.
  grid_ = fortress::Grid(fortress::screensOf(manorModel->getCastleLevel()));
  for (const Building& building : state.buildings) {
    if (grid_.add(building)) continue;
    vellog("skipped a fortress building of kind %s at %s, %s", building.kind.id, building.cell.row,
           building.cell.column);
  }
  counts_ = state.counts;
  // The state only says whether there is a guard; which card it is comes from the role.
  guard_ = state.isGuarded ? roleModel->GetDefenceMercenary() : 0;
}

void DefenceModel::clearEditor() {
  counts_.clear();
  currentScreen_ = guard_ = 0;
  upgrade_ = {};
}

void DefenceModel::clear() {
  clearEditor();
  grid_ = fortress::Grid(2);
  cards_.clear();
}

bool DefenceModel::IsHaveBuildCanMoveToRep(int screen) const {
  return std::ranges::any_of(grid_.buildings(), [screen](const auto& entry) {
    return entry.second.cell.screen() == screen && entry.second.isStorable();
  });
}

int DefenceModel::GetCurrentDeployNum(Kind kind) const {
  return counts_.contains(kind) ? counts_.at(kind) : 0;
}

int DefenceModel::GetMaxDeployNum(Kind kind) { return kind.allowance(manorModel->getCastleLevel()); }

bool DefenceModel::place(const BuildingPlaced& placed, fortress::Cell cell) {
  // Adding comes first, so a refused building leaves the counts alone. The count is the server's
  // total, not a step of one. Level 0 marks a new building, whose timer starts now.
  if (!grid_.add({.uid = placed.uid, .kind = placed.kind, .level = placed.level, .cell = cell})) return false;
  counts_[placed.kind] = placed.count;
  if (placed.level == 0) startWork(placed.uid);
  return true;
}

void DefenceModel::move(Uid uid, fortress::Cell cell) {
  if (Building* building = grid_.find(uid)) building->cell = cell;
}

void DefenceModel::remove(Uid uid) {
  const Building* building = grid_.find(uid);
  if (!building) return;
  // clearEditor empties the counts while buildings stay, so a removal may start from 0; the floor
  // keeps it from reaching -1. The kind is read before the grid drops the building.
  counts_[building->kind] = std::max(0, GetCurrentDeployNum(building->kind) - 1);
  grid_.remove(uid);
}

void DefenceModel::startWork(Uid uid) {
  // A time of 0 becomes 1, so even such a building passes through tick and gets reported as
  // finished.
  if (Building* building = grid_.find(uid)) building->remain = std::max(1, building->next().time);
}

void DefenceModel::setLevel(Uid uid, int level) {
  Building* building = grid_.find(uid);
  if (!building) return;
  building->level = level;
  building->remain = 0;
}

std::vector<Uid> DefenceModel::tick(int seconds) {
  std::vector<Uid> finished;
  for (const auto& [uid, building] : grid_.buildings()) {
    // With 5 seconds left and 7 passed, remain falls to -2 and the building is finished; setLevel
    // puts it back to 0. However long the step, one level is gained. Buildings are changed in
    // place, so the loop over the grid stays valid.
    if (!building.isWorking() || (grid_.find(uid)->remain -= seconds) > 0) continue;
    setLevel(uid, building.level + 1);
    finished.push_back(uid);
  }
  return finished;
}

void DefenceModel::setUserGuardCardTable(const std::vector<BeastCard>& cards) {
  cards_.clear();
  for (const BeastCard& card : cards) cards_[card.uid] = card;
}

const BeastCard* DefenceModel::findCard(int uid) const {
  return cards_.contains(uid) ? &cards_.at(uid) : nullptr;
}

// Cards of quality 5 and up are never offered, nor those already in the choice. Quality counts
// before level: quality 2 at level 9 goes before quality 3 at level 1. Slots already filled are
// kept, and those left over when cards run out stay 0.
void DefenceModel::SetAutoCardMaterial() {
  std::vector<BeastCard> spare;
  for (const auto& [uid, card] : cards_) {
    if (uid != guard_ && !upgrade_.holds(uid) && card.row().quality < kRedQuality) spare.push_back(card);
  }
  std::ranges::stable_sort(spare, {},
                           [](const BeastCard& card) { return std::pair(card.row().quality, card.level); });
  auto next = spare.begin();
  for (int& slot : upgrade_.minorCard) {
    if (slot == 0 && next != spare.end()) slot = next++->uid;
  }
}

int DefenceModel::getMaterialExp() const {
  int exp = 0;
  for (const int uid : upgrade_.minorCard) {
    if (const BeastCard* card = findCard(uid)) exp += formula::beast_material_exp(card->row(), card->exp);
  }
  return exp;
}

void DefenceModel::applyUpgrade(const BeastGrowth& growth) {
  upgrade_.minorCard = {};
  // Without this test, the brackets below would insert an empty card for an unknown uid, and its
  // row() would have no kind to find.
  if (!cards_.contains(upgrade_.mainCard)) return;
  cards_[upgrade_.mainCard].exp = growth.exp;
  cards_[upgrade_.mainCard].level = growth.level;
}

std::string DefenceModel::GetBuildPicName(int kind, int level) {
  return zarn::format("ui_defense_build_%s.png", Kind(kind).at(level).pic_name);
}

std::string DefenceModel::GetBuildInfoIconName(int kind, int level) {
  return zarn::format("ui_icon_yaoshai_%ss.png", Kind(kind).at(level).pic_name);
}

std::optional<int> DefenceModel::GetBuildOpenLevel(int kind) {
  // The first castle row that allows the kind wins, so the table's order matters; a kind that no
  // row allows gives an empty result.
  for (const data::DefenseScreens& castle : data::defense_screen()) {
    if (Kind(kind).allowance(castle.id) > 0) return castle.id;
  }
  return {};
}

std::string DefenceModel::GetCircleCardIcon(int mercenary) {
  return zarn::format("ui_smallhead02_mercenary_%s.png", mercenary);
}
