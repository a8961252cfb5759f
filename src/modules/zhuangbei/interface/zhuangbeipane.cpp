/*
 * Runs the frame that the blacksmith's tabs share: title, help, appraisal button and the column of
 * worn pieces. A tap on a piece goes through select, which moves the selection, redraws the column
 * and calls the tab's onSelect; refreshOnce redraws column and page for the same selection. Pieces
 * are looked up in the model at each use and not kept, so a redraw shows the present state of the
 * hero.
 */
#include "modules/zhuangbei/interface/zhuangbeipane.h"

#include <algorithm>

#include "config/kinds.h"
#include "modules/juexing/events.h"
#include "modules/xitong/events.h"
#include "modules/zhuangbei/shared/itemlooks.h"
#include "modules/zhuangbei/shared/zhuangbei_tips.h"
#include "modules/zhuangbei/zhuangbei_m.h"

namespace {

// Read at tab - 1, so the rows must follow the values of EquipTab, which start at 1. The last two
// tabs share a layout.
constexpr struct TabLook {
  const char *layout, *title;
  int appraisal;  // the item of the awakening's appraisal that the tab raises
} kTabs[] = {
    {"manor_blacksmith", "强化", 2},
    {"manor_blacksmith_gem", "宝石镶嵌", 3},
    {"manor_blacksmith_sj", "改造将会继承强化等级，宝石和附魔属性", 1},
    {"manor_blacksmith_sj", "附魔会替换装备原有的附魔属性", 4},
};

constexpr int kTypeOfSlot[] = {TYPE_EQUIP_WEAPON, TYPE_EQUIP_HELMET, TYPE_EQUIP_CLOTH, TYPE_EQUIP_SHOES,
                               TYPE_EQUIP_ACCESSORIES};
constexpr int kSlots = std::size(kTypeOfSlot);

// The slot must be between 1 and 5, as it is not checked here. An empty one gives a shared piece
// without a row, which callers test before they use it. The reference points into the model, so
// don't keep it across a change of the equipment.
const Vo_Zhuangbei_Class& wornIn(int slot) {
  static const Vo_Zhuangbei_Class none;
  const auto piece = equipModel->GetHeroEquips().find(kTypeOfSlot[slot - 1]);
  return piece == equipModel->GetHeroEquips().end() ? none : piece->second;
}

}  // namespace

Blacksmith::Blacksmith(EquipTab tab) : BaseWindow("zhuangbei", kTabs[tab - 1].layout), tab_(tab) {
  SetTitleText(say(kTabs[tab - 1].title));
  AddResource();
  // The pages have buttons of the same name.
  for (const auto& child : getChildren())
    if (child->getName() == "anniu01") appraisal_ = std::dynamic_pointer_cast<Button>(child);
  get<Button>("bangzhu")->AddListener([tab] { notify(Event::EVENT_SYSTEM_HELP_SHOW, {.type = tab}); });
  column_->AddCell({.total = kSlots,
                    .update = [this](Node& cell, int index, auto&) { drawSlot(cell, index + 1); },
                    .tap = [this](Node&, int index, auto&) { select(index + 1); }});
}

// The first drawing happens here and not in the constructor, where a virtual call would not yet
// reach the derived tab.
void Blacksmith::Open() {
  onSelect();
  UpdateGiantBtn(false);
  onOpen();
}

void Blacksmith::Dismiss() {
  if (dialog_) dialog_->CloseFrame();
  CloseFrame();
}

// Calls drawPage and not onSelect, so a refresh neither asks the server for a list nor reports a
// click to the guide.
void Blacksmith::refreshOnce() {
  RefleshResource();
  column_->DoUpdate();
  drawPage();
}

void Blacksmith::UpdateGiantBtn(bool isUpgrade) {
  notify(Event::EVENT_GIANT_SHOW_CONDITION,
         {.id = kTabs[tab_ - 1].appraisal, .target = appraisal_, .isUpgrade = isUpgrade});
}

// Cells are measured from the bottom, where the last slot lies at 0. The offset is clamped so that
// the whole cell is in view: with cells of 100 in a view of 300, slot 1 has its bottom at 400 and
// allows offsets from -400 to -200. A cell already in view leaves the offset as it is.
Weak<Node> Blacksmith::revealSlot(int slot) {
  if (slot < 1 || slot > kSlots) return {};
  const float height = column_->itemSize.height, bottom = static_cast<float>(kSlots - slot) * height;
  const float room = column_->getContentSize().height - height;
  column_->setContentOffset({0, std::clamp(column_->getContentOffset().y, -bottom, room - bottom)});
  return cellOf(slot);
}

const Vo_Zhuangbei_Class& Blacksmith::selected() const { return wornIn(slot_); }

void Blacksmith::showHeading(Node& page) const {
  showName(*page.get<Label>("wenzi10"), selected());
  page.get<Label>("zhanli")->setString(std::to_string(equipModel->GetPower(selected())));
}

// An empty slot cannot be selected. slot_ has to change before the column is redrawn, because
// drawSlot compares with it to place the mark.
void Blacksmith::select(int slot) {
  if (!wornIn(slot).row) return;
  slot_ = slot;
  revealSlot(slot);
  column_->DoUpdate();
  onSelect();
}

// The tips look the piece up at the tap, so they show what is worn then and not what was worn when
// the cell was drawn.
void Blacksmith::drawSlot(Node& cell, int slot) const {
  cell.setName(zarn::format("slot%d", slot));
  cell.setVisible(static_cast<bool>(wornIn(slot).row));
  if (!cell.isVisible()) return;
  showEquipCell(cell, wornIn(slot),
                {"m_commonSprite0", "effect", "m_commonSprite4", "m_commonSprite5", "m_commonSprite7"});
  cell.get<Node>("xuanzhong")->setVisible(slot == slot_);
  cell.get<Button>("xinxi")->AddListener(
      [slot] { zhuangbei_tips::ShowTips(wornIn(slot), {.owned = true, .withGems = true}); });
}

Weak<Node> Blacksmith::cellOf(int slot) const {
  const auto row = column_->cellAt(slot - 1);
  return row ? row->getChildren().front() : nullptr;
}
