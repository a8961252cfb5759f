/*
 * Puts the looks of pieces, stones and attributes into nodes that the caller passes in. The
 * functions keep no state and find their elements by name, so a layout must contain the names they
 * ask for. What has no picture or value is hidden instead of left with old content, which lets
 * cells and rows be reused. showStoneAttributes builds on showAttribute and then moves the value
 * clear of a long name.
 */
#include "modules/zhuangbei/shared/itemlooks.h"

#include <algorithm>
#include <cmath>

#include "engine/label.h"
#include "util/descmanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "util/qualitymgr.h"
#include "valueobject/zhuangbei_vo.h"

// An empty frame name stands for nothing to show, which spares the callers a test of their own.
static void showIf(Sprite& sprite, const std::string& frame) {
  sprite.setVisible(!frame.empty());
  if (!frame.empty()) setDisplayFrame(sprite, frame);
}

// A long name would run into its value, which therefore moves aside.
static void makeRoom(const Label& name, Label& value) {
  constexpr float kGap = 4;
  // The name is measured on a copy without a box, since the width of a boxed label need not be
  // that of its text.
  TextStyle unboxed = name.getStyle();
  unboxed.box = {};
  const float width = Label(name.getString(), unboxed).getContentSize().width;
  // A name at 10 that is 80 wide, with its value at 85, overlaps by 9 with the gap, and the value
  // moves right by 9. A negative overlap moves nothing. Repeating the call with the same texts
  // adds no further shift, as the overlap is then 0.
  const float overlap = name.getBoundingBox().x + width + kGap - value.getBoundingBox().x;
  value.setPosition(value.getPosition() + Point{std::max(overlap, 0.0F), 0});
}

void showAttribute(Node& row, const std::string& attribute, const std::string& text, const char* value) {
  row.setVisible(true);
  setDisplayFrame(*row.get<Sprite>("m_commonSprite0"), IconManager::GetAttrIcon(attribute));
  row.get<Label>("shuxing")->setString(DescManager::GetAttrName(attribute));
  row.get<Label>(value)->setString(text);
}

// All rows are hidden first, so a null stone or one with few attributes leaves no old rows behind.
// Attributes beyond the number of rows are left out.
void showStoneAttributes(Node& pane, const Vo_Fumoshi_Class* stone, const StoneRows& rows) {
  for (const char* name : rows.names) pane.get<Node>(name)->setVisible(false);
  if (!stone) return;
  const Attributes all = stone->GetAllAttr();
  auto name = rows.names.begin();
  for (const data::EnchantAttrRow* attribute : stone->GetAttrs()) {
    if (name == rows.names.end()) return;
    const auto row = pane.get<Node>(*name++);
    const double amount = value(all, attribute->type);
    // For 12.347 the exact form shows 12.35 and the other 12; rounding down never promises more
    // than the stone gives.
    const double shown = rows.exact ? std::round(amount * 100) / 100 : std::floor(amount);
    showAttribute(*row, attribute->type, "+" + DescManager::GetAttrValueString(attribute->type, shown),
                  rows.value);
    // Comes after showAttribute, because the overlap depends on the texts just set.
    makeRoom(*row->get<Label>("shuxing"), *row->get<Label>(rows.value));
  }
}

std::string titleOf(const Vo_Zhuangbei_Class& equip) {
  return zarn::format("Lv.%d%s", equip.level, equip.GetNameByQuality());
}

void showName(Label& label, const Vo_Zhuangbei_Class& equip) {
  label.setString(titleOf(equip));
  label.setColor(qualitymgr::prefixToColor(equip.prefix));
}

void showName(Label& label, const Vo_Fumoshi_Class& stone) {
  label.setString(stone.GetPrefixName());
  label.setColor(qualitymgr::prefixToColor(stone.prefix));
}

// Prefixes up to 1 have no frame, and the sprite is hidden.
void showPrefixFrame(Sprite& frame, int prefix) {
  showIf(frame, prefix > 1 ? IconManager::GetPrefixImg(prefix) : "");
}

// Only one of the two labels is seen, and no change counts as a gain: 0 gives "+0" in the first,
// -50 gives "-50" in the second with a plain format. The format receives the sign and the absolute
// amount separately, in that order.
void showChange(Label& gain, Label& loss, double change, const char* format) {
  gain.setVisible(change >= 0);
  loss.setVisible(change < 0);
  (change < 0 ? loss : gain).setString(zarn::format(format, change < 0 ? "-" : "+", std::abs(change)));
}

// The sprites go by names from the caller, while the labels for level and suit quality have fixed
// names that each cell layout must share.
void showEquipCell(Node& cell, const Vo_Zhuangbei_Class& equip, const EquipCellNames& names) {
  // An empty hole gives an empty name, which makes showIf hide the sprite of that gem.
  const auto gemIn = [&equip](int hole) {
    const auto gem = equip.holes.find(hole);
    return gem == equip.holes.end() ? "" : gem->second.GetIconFileName();
  };
  setDisplayFrame(*cell.get<Sprite>(names.icon), equip.GetIconFileName());
  showPrefixFrame(*cell.get<Sprite>(names.frame), equip.prefix);
  showIf(*cell.get<Sprite>(names.gem1), gemIn(1));
  showIf(*cell.get<Sprite>(names.gem2), gemIn(2));
  showIf(*cell.get<Sprite>(names.stone), equip.enchstone ? equip.enchstone->GetSmallIconFileName() : "");
  cell.get<Label>("jishu")->setString(zarn::format("Lv.%d", equip.level));
  cell.get<Label>("wenzi01")->setString(DescManager::GetEquipSuitQuality(equip.quality));
}
