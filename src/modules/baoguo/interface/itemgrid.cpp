/*
 * Draws a list of bag items as rows of tiles, in a layout chosen by tab and use. setItems()
 * replaces the list, and the table then calls back by index to make, fill and tap tiles, so items_
 * and the table's count have to change together. The owner sets onTap before the player can touch
 * a tile; isMarked may stay empty.
 */
#include "modules/baoguo/interface/itemgrid.h"

#include "config/color.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/zhuangbei/shared/itemlooks.h"
#include "proxy/uimanager.h"

// A layout of baoguo/ and what it calls its elements; null for one that it lacks.
struct ItemGrid::Tile {
  const char* layout;
  float height;
  // Each layout below has an icon and a mark, which show() uses unchecked; caption, frame and
  // price may be null.
  const char *icon, *caption, *frame, *mark, *price;
};

static constexpr float kTileWidth = 93, kIconSide = 66;
// Eight tiles of 93 make a row 744 wide.
static constexpr int kPerRow = 8;

const ItemGrid::Tile& ItemGrid::tileFor(BagTab tab, Use use) {
  static constexpr Tile kEquipment[] = {
      {"manor_blacksmith_9_2", 132, "m_commonSprite2", "wenzi01", "effect", "xuanzhong", nullptr},
      {"manor_blacksmith_9", 132, "m_commonSprite2", "wenzi01", "effect", "m_commonSprite6", "ziyuan01"}};
  static constexpr Tile kStone[] = {
      {"resources_baoshi2_2", 93, "m_commonSprite0", nullptr, "spr", "xuanzhong", nullptr},
      {"resources_baoshi3", 110, "m_commonSprite0", nullptr, "spr", "m_commonSprite4", "ziyuan01"}};
  static constexpr Tile kStack{"resources_baoshi", 93,     "m_commonSprite0", "strokelabel1", nullptr,
                               "m_commonSprite2",  nullptr};
  // Index 1 is the layout for selling, which has a price. Gems and props use kStack for either
  // purpose.
  const int variant = use == Use::sell ? 1 : 0;
  return tab == BagTab::equipment ? kEquipment[variant] : tab == BagTab::stones ? kStone[variant] : kStack;
}

ItemGrid::ItemGrid(Size view, BagTab tab, Use use) : CustomTableView(view, {}), tile_(tileFor(tab, use)) {
  const auto note = Label::create(say("暂无物品"), {.size = 20, .color = config_color_grey1});
  note->setPosition(view.width / 2, view.height / 2);
  note->setVisible(false);  // until the list is known
  addChild(note);
  emptyNote_ = note;
  // A tap hands over a copy of the item, because its handler may lead to setItems(), which would
  // destroy the original while it is still in use.
  AddCell({.size = {kTileWidth, tile_.height},
           .make = [this](const auto&) { return uiManager->CreatePane("baoguo", tile_.layout); },
           .update = [this](Node& node, int index, auto&) { show(node, items_.at(index)); },
           .tap = [this](Node&, int index, auto&) { onTap(BagItem(items_.at(index))); },
           .perRow = kPerRow});
}

void ItemGrid::setItems(std::vector<BagItem> items) {
  // Has to be compared before the move. If 12 items replace 12, the tiles are only redrawn; if 11
  // do, the table is given the new count.
  const bool isAsLong = items.size() == items_.size();
  items_ = std::move(items);
  emptyNote_->setVisible(items_.empty());
  if (isAsLong) return DoUpdate();  // what stays where it is keeps the finger that holds it
  DoUpdate(static_cast<int>(items_.size()));
}

void ItemGrid::show(Node& node, const BagItem& item) const {
  showIcon(*node.get<Sprite>(tile_.icon), item.icon, kIconSide);
  if (tile_.caption) node.get<Label>(tile_.caption)->setString(item.caption);
  if (tile_.frame) showPrefixFrame(*node.get<Sprite>(tile_.frame), item.prefix);
  if (tile_.price) node.get<ResourceCount>(tile_.price)->setString(item.price);
  // Set both ways, since a tile that is redrawn may still show the mark from an earlier tap.
  node.get<Node>(tile_.mark)->setVisible(isMarked && isMarked(item));
}
