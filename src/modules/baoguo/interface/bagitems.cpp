/*
 * Turns what the equipment and bag models hold into a flat list of items for a tab, and opens the
 * tips of an item that was tapped. An item carries its own icon, caption and price, so a list
 * shows the models as they were at the call and has to be built again after a change. Only kind
 * and id lead back to the model.
 */
#include "modules/baoguo/interface/bagitems.h"

#include <algorithm>
#include <tuple>

#include "formula/wholepart.h"
#include "modules/baoguo/interface/proptips.h"
#include "modules/baoguo/shared/gemtips.h"
#include "modules/beibao/beibao_m.h"
#include "modules/zhuangbei/events.h"
#include "modules/zhuangbei/shared/zhuangbei_tips.h"
#include "modules/zhuangbei/zhuangbei_m.h"
#include "modules/zhuangbei/zhuangbei_s.h"
#include "util/descmanager.h"
#include "util/iconmanager.h"

namespace {

std::string times(int count) { return "x" + std::to_string(count); }

// By slot, and within one the best make and then the best quality first.
std::vector<BagItem> equipmentItems() {
  // Pointers into the model's list are sorted instead of whole pieces, so that list must not
  // change until the items are built.
  std::vector<const BagEquip*> pieces;
  for (const auto& [id, piece] : equipModel->GetEquipList()) pieces.push_back(&piece);
  std::ranges::stable_sort(pieces, {}, [](const BagEquip* piece) {
    // Make and quality are negated to put higher values first: within a slot, make 3 of quality 1
    // comes before make 2 of quality 5, as (-3, -1) is less than (-2, -5). Equal pieces keep the
    // model's order, since the sort is stable.
    return std::tuple(piece->eq.row->type, -piece->eq.prefix, -piece->eq.quality);
  });
  std::vector<BagItem> items;
  items.reserve(pieces.size());
  for (const BagEquip* piece : pieces) {
    const auto& eq = piece->eq;
    items.push_back({BagItem::equipment, piece->id, eq.GetIconFileName(),
                     DescManager::GetEquipSuitQuality(eq.quality), eq.prefix, wholePart(eq.GetPride())});
  }
  return items;
}

std::vector<BagItem> stoneItems() {
  std::vector<BagItem> items;
  for (const auto& [id, seen, vo] : equipModel->GetStonesByPower())
    items.push_back({BagItem::stone, id, vo.GetIconFileName(), "", vo.prefix, wholePart(vo.GetPride())});
  return items;
}

std::vector<BagItem> gemItems() {
  std::vector<BagItem> items;
  // Gems come before runes, and a kind whose count is zero gets no tile. Prefix and price keep
  // their default of 0.
  for (const auto& [id, gem] : equipModel->GetGems())
    if (gem.count != 0) items.push_back({BagItem::gem, id, gem.GetIconFileName(), times(gem.count)});
  for (const auto& [id, rune] : equipModel->GetRunes()) {
    if (rune.count == 0) continue;
    items.push_back({BagItem::rune, id, IconManager::GetRuneIcon(rune.row->icon), times(rune.count)});
  }
  return items;
}

std::vector<BagItem> propItems() {
  std::vector<BagItem> items;
  for (const auto& prop : bagModel->GetPropList())
    if (prop.num > 0) items.push_back({BagItem::prop, prop.id, prop.row->icon, times(prop.num)});
  return items;
}

// The id after a gem's own is taken for its next level: from gem 104 the player is led to compose
// 105.
void composeNextLevel(int gem_id) { notify(Event::EVENT_EQUIP_TOCOMPOSE, {.gemid = gem_id + 1}); }

}  // namespace

std::vector<BagItem> bagItems(BagTab tab) {
  switch (tab) {
    case BagTab::equipment:
      return equipmentItems();
    case BagTab::gems:
      return gemItems();
    case BagTab::stones:
      return stoneItems();
    case BagTab::props:
      return propItems();
    // The mercenaries' tab shows cards instead of items.
    default:
      return {};
  }
}

std::vector<BagItem> itemsForSale(BagTab tab) {
  auto items = bagItems(tab);
  if (tab == BagTab::stones) std::ranges::reverse(items);  // the weakest first
  return items;
}

void requestItems(BagTab tab) {
  if (tab == BagTab::equipment) equipService->OpenEquipList();
  if (tab == BagTab::stones) equipService->getEnchStoneList();
}

void explainItem(const BagItem& item, const std::function<void()>& onClose) {
  // Equipment and stones are first reported to the service by id, then looked up with at(), which
  // throws if the model no longer holds them. The tapped item must therefore come from a current
  // list.
  switch (item.kind) {
    case BagItem::equipment:
      equipService->Checkequip(item.id);
      return zhuangbei_tips::ShowTips(equipModel->GetEquipList().at(item.id).eq, {.closeEquip = onClose});
    case BagItem::stone:
      equipService->checkEnch(item.id);
      return zhuangbei_stone_tips::ShowTips(equipModel->GetEnchStoneList().at(item.id).vo, onClose);
    case BagItem::gem:
      return ShowGemTips(item.id, {.compose = composeNextLevel, .onClose = onClose});
    case BagItem::rune:
      return ShowRuneTips(item.id, onClose);
    case BagItem::prop:
      return ShowPropTips(item.id, onClose);
  }
}
