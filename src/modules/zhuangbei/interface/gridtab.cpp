/*
 * Keeps a grid of cards in step with a list of bag ids. A derived tab passes its ids to fillGrid
 * and is then asked to draw or pick by place, so its own entries must stay in the order of those
 * ids.
 */
#include "modules/zhuangbei/interface/gridtab.h"

#include <algorithm>

#include "modules/zhuangbei/shared/itemlooks.h"
#include "util/pictures.h"

static constexpr int kCardsInRow = 6;

// Both grid tabs are built on the same layout, so the tab decides which of the two pictures is
// seen.
GridTab::GridTab(EquipTab tab, const std::string& whenEmpty) : Blacksmith(tab) {
  get<Node>("neirong.m_commonSprite0")->setVisible(tab == EQUIP_ENCHANT);
  get<Node>("neirong.m_commonSprite1")->setVisible(tab == EQUIP_ADVANCE);
  get<Label>("kong")->setString(whenEmpty);
  grid_->AddCell({.update =
                      [this](Node& card, int place, auto&) {
                        card.setName(zarn::format("card%d", place + 1));
                        drawCard(card, place);
                      },
                  .tap = [this](Node&, int place, auto&) { pick(place); },
                  .perRow = kCardsInRow});
}

void GridTab::showCard(Node& card, const Card& look) {
  setDisplayFrame(*card.get<Sprite>("m_commonSprite2"), look.icon);
  showPrefixFrame(*card.get<Sprite>("effect"), look.prefix);
  showChange(*card.get<Label>("labelatlas1"), *card.get<Label>("labelatlas2"), look.change);
}

// Until the list has arrived an empty grid proves nothing, so the notice stays hidden.
void GridTab::fillGrid(std::vector<int> ids) {
  ids_ = std::move(ids);
  get<Node>("kong")->setVisible(listed_ && ids_.empty());
  grid_->DoUpdate(static_cast<int>(ids_.size()));
}

// With six cards in a row, place 8 is child 2 of row 1, both counted from 0. The result is empty
// for an unknown id as well as for a row out of view.
Weak<Node> GridTab::cardOf(int id) const {
  const auto found = std::ranges::find(ids_, id);
  const int place = static_cast<int>(found - ids_.begin());
  const auto row = found == ids_.end() ? nullptr : grid_->cellAt(place / kCardsInRow);
  return row ? row->getChildren().at(place % kCardsInRow) : nullptr;
}
