/*
 * Keeps the equipment and stones of the bag in maps by their own ids. A list from the server
 * replaces a whole map and ends in an event; between lists, selling, advancing and enchanting take
 * single entries out. Worn pieces, gems and runes are read from the current hero. The level, gems
 * and stone of a slot are copied into the bag's pieces when their list arrives, so a later change
 * on the hero reaches them with the next list.
 */
#include "modules/zhuangbei/zhuangbei_m.h"

#include <algorithm>
#include <tuple>
#include <utility>

#include "engine/entry.h"
#include "formula/blacksmith.h"
#include "formula/wholepart.h"
#include "modules/juese/juese_m.h"

template <class Stack>
static int countOf(const std::map<int, Stack>& stacks, int id) {
  const auto found = stacks.find(id);
  return found == stacks.end() ? 0 : found->second.count;
}

// exchange sets the mark and returns the old one, so the first call for an entry gives true and
// the second false. An id that isn't there gives false too.
template <class Entry>
static bool markSeen(std::map<int, Entry>& entries, int id) {
  const auto found = entries.find(id);
  return found != entries.end() && !std::exchange(found->second.isChack, true);
}

bool canAdvance(const Vo_Zhuangbei_Class& worn, const Vo_Zhuangbei_Class& material) {
  // Both ids are those of the kind, so a material must be the same kind of piece as the worn one,
  // besides passing the check of qualities.
  return material.id == worn.id && formula::advances(worn.quality, material.quality);
}

void EquipModel::clear() {
  equips_.clear();
  stones_.clear();
}

const Equips& EquipModel::GetHeroEquips() const { return roleModel->GetCurrentRole().equips; }
const std::map<int, Vo_Baoshi_Class>& EquipModel::GetGems() const { return roleModel->GetCurrentRole().gems; }
const std::map<int, Vo_Peifang_Class>& EquipModel::GetRunes() const {
  return roleModel->GetCurrentRole().runes;
}
int EquipModel::GetGemCount(int gem) const { return countOf(GetGems(), gem); }
int EquipModel::GetRuneCount(int rune) const { return countOf(GetRunes(), rune); }

void EquipModel::SetEquipList(const pb::equip::OnOpenEquipList& list) {
  equips_.clear();
  for (const auto& message : list.all_bag_equip()) {
    Vo_Zhuangbei_Class piece;
    piece.Update(message);
    // A piece without a row is left out, since the type is read through it here and in
    // GetCanUpgradeMaterial without another check.
    if (!piece.row) continue;
    // For a slot where the hero wears nothing the piece stays as Update made it.
    if (const auto worn = GetHeroEquips().find(piece.row->type); worn != GetHeroEquips().end()) {
      piece.level = worn->second.level;
      piece.holes = worn->second.holes;
      piece.enchstone = worn->second.enchstone;
      piece.Refresh();
    }
    equips_[message.id()] = {message.id(), message.ischeck() != 0, std::move(piece)};
  }
  notify(Event::EVENT_EQUIP_GETEQUIPLIST);
}

// The event goes out even if the bag holds no such piece.
void EquipModel::OnDegreeUp(int id) {
  equips_.erase(id);
  notify(Event::EVENT_EQUIP_ONDEGREEUP);
}

int EquipModel::SellEquip(int id) {
  // extract takes the entry out but keeps it alive in `sold`, so its price can still be read.
  const auto sold = equips_.extract(id);
  return sold ? wholePart(sold.mapped().eq.GetPride()) : 0;
}

int EquipModel::SellStone(int id) {
  const auto sold = stones_.extract(id);
  return sold ? wholePart(sold.mapped().vo.GetPride()) : 0;
}

void EquipModel::SetEnchstoneList(const pb::equip::onGetEnchStoneList& list) {
  stones_.clear();
  for (const auto& message : list.stone_list()) {
    enter("enchstone", [&] {
      Vo_Fumoshi_Class stone;
      stone.Update(message);
      stones_[message.id()] = {message.id(), message.ischeck() != 0, stone};
    });
  }
  notify(Event::EVENT_EQUIP_GETSTONELIST);
  notify(Event::EVENT_EQUIP_ONGETSTONELIST);
}

bool EquipModel::chackEquip(int id) { return markSeen(equips_, id); }
bool EquipModel::chackStone(int id) { return markSeen(stones_, id); }

std::vector<BagEquip> EquipModel::GetCanUpgradeMaterial(const Vo_Zhuangbei_Class& worn) const {
  std::vector<BagEquip> materials;
  for (const auto& [id, entry] : equips_)
    if (entry.eq.row->type == worn.row->type) materials.push_back(entry);
  std::ranges::stable_sort(materials, std::greater(), [&](const BagEquip& entry) {
    // Compared from left to right, larger first, and true counts as larger than false: a piece of
    // power 100 that can advance stands before one of power 900 that can't. Equal ones keep the
    // order of their ids, as the sort is stable.
    return std::tuple(canAdvance(worn, entry.eq), entry.eq.id, GetPower(entry.eq));
  });
  return materials;
}

std::vector<BagStone> EquipModel::GetStonesByPower() const {
  std::vector<BagStone> stones;
  stones.reserve(stones_.size());
  for (const auto& [id, entry] : stones_) stones.push_back(entry);
  // Stones of equal power keep the order of their ids.
  std::ranges::stable_sort(stones, std::greater(),
                           [this](const BagStone& entry) { return GetPower(entry.vo); });
  return stones;
}

int EquipModel::GetPower(const Vo_Zhuangbei_Class& equip) const {
  const Vo_Juese_Class& hero = roleModel->GetCurrentRole();
  return wholePart(equip.GetPower(hero.id, hero.giant_evaluate));
}

int EquipModel::GetPower(const Vo_Fumoshi_Class& stone) const {
  return wholePart(stone.GetPower(roleModel->GetCurrentRole().id));
}
