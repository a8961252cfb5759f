/*
 * Offers equipment and stones for sale, building a tab's grid at its first visit and filling it
 * when SetSellData is called. The chosen ids are kept per tab in shelves_, and a change to them
 * ends in redraw, which derives the total, the sell button and the marks from them. A sale goes
 * from selection, through a question if need be, to send; the choice itself is cleared by
 * refreshSell.
 */
#include "modules/baoguo/interface/sellpane.h"

#include "config/zorder.h"
#include "modules/zhuangbei/zhuangbei_s.h"
#include "proxy/sceneproxy.h"
#include "proxy/uimanager.h"

static constexpr int kRarestPrefix = 5;

SellPane::SellPane(std::function<void()> onBack) : BaseWindow("baoguo", "resources_resources") {
  setName("resources_sell");
  for (const char* name : {"anniu03", "anniu04", "anniu05", "chushou"}) get<Node>(name)->setVisible(false);
  for (const char* name : {"fanhui", "chushoulan"}) get<Node>(name)->setVisible(true);
  get<TextButton>("anniu01")->setString(say("装备"));
  get<TextButton>("anniu02")->setString(say("附魔石"));
  tabs_.AddBtn(get<Button>("anniu01"), [this] { choose(BagTab::equipment); });
  tabs_.AddBtn(get<Button>("anniu02"), [this] { choose(BagTab::stones); });
  tabs_.SetSelectBtn(get<Button>("anniu01"));
  get<Button>("fanhui")->AddListener([this, onBack = std::move(onBack)] {
    CloseFrame();
    onBack();
  });
  get<Button>("chushoulan.quanxuan")->AddListener([this] { toggleAll(); });
  get<Button>("chushoulan.anniu")->AddListener([this] { sellEquip(); });
  choose(BagTab::equipment);
}

void SellPane::choose(BagTab tab) {
  current_ = tab;
  if (!shelves_.contains(tab)) {
    const auto place = get<Node>("huowu");
    const auto grid = std::make_shared<ItemGrid>(place->getContentSize(), tab, ItemGrid::Use::sell);
    // Looks the choice up at drawing time, so the grid holds no copy of it.
    grid->isMarked = [this, tab](const BagItem& item) { return shelves_[tab].chosen.contains(item.id); };
    grid->onTap = [this](const BagItem& item) { toggle(item.id); };
    place->addChild(grid);
    shelves_[tab].grid = grid;
  }
  if (!shelves_[tab].isListed) {
    // Keeps the tab's button touchable while its list is awaited, so that another tap can repeat
    // the request.
    get<Button>(tab == BagTab::equipment ? "anniu01" : "anniu02")->setTouchEnabled(true);
    requestItems(tab);
  }
  for (const auto& [own, shelf] : shelves_) shelf.grid->setVisible(own == tab);
  redraw();
}

void SellPane::SetSellData(BagTab tab) {
  // For a tab that was not visited, operator[] would add a shelf without a grid, which choose
  // would then dereference.
  if (!shelves_.contains(tab)) return;
  shelves_[tab].isListed = true;
  shelves_[tab].grid->setItems(itemsForSale(tab));
  redraw();
}

void SellPane::toggle(int id) {
  auto& chosen = shelves_[current_].chosen;
  if (chosen.erase(id) == 0) chosen.insert(id);
  redraw();
}

void SellPane::toggleAll() {
  Shelf& shelf = shelves_[current_];
  // The flag is not worked out from the choice: after select-all and one item tapped off, the next
  // press clears everything instead of adding that item again.
  shelf.all = !shelf.all;
  shelf.chosen.clear();
  if (shelf.all)
    for (const BagItem& item : shelf.grid->items()) shelf.chosen.insert(item.id);
  redraw();
}

std::vector<BagItem> SellPane::selection() {
  const Shelf& shelf = shelves_[current_];
  auto items = shelf.grid->items();
  // Starts from the listed items, so an id that has left the list no longer counts.
  std::erase_if(items, [&shelf](const BagItem& item) { return !shelf.chosen.contains(item.id); });
  return items;
}

void SellPane::redraw() {
  std::int64_t total = 0;
  for (const BagItem& item : selection()) total += item.price;
  get<ResourceCount>("chushoulan.rescount1")->setString(total);
  get<Button>("chushoulan.anniu")->setEnabled(total > 0);
  get<Node>("chushoulan.gou")->setVisible(shelves_[current_].all);
  shelves_[current_].grid->DoUpdate();
}

void SellPane::sellEquip() {
  const auto items = selection();
  if (std::ranges::count(items, kRarestPrefix, &BagItem::prefix) == 0) return send(current_, items);
  // The tab and the items are copied, so that a yes sells what the question was about, even if the
  // choice has changed since.
  const auto sell = whileAlive(this, [this, tab = current_, items] { send(tab, items); });
  const std::string question = current_ == BagTab::equipment ? say("出售物品中有稀有装备，是否出售？")
                                                             : say("出售物品中的附魔石，是否出售？");
  askYesNo(ZORDER_DEFENCE_WINDOW, {.content = question, .yes = sell, .yesText = say("出售")});
}

void SellPane::send(BagTab tab, const std::vector<BagItem>& items) {
  std::vector<int> ids;
  for (const BagItem& item : items) ids.push_back(item.id);
  if (tab == BagTab::equipment) {
    equipService->SellEquip(ids);
  } else {
    equipService->sellEnchStone(ids);
  }
}

void SellPane::refreshSell(BagTab tab) {
  if (!shelves_.contains(tab)) return;
  // Cleared before SetSellData, whose redraw would otherwise still count what was chosen.
  shelves_[tab].chosen.clear();
  shelves_[tab].all = false;
  SetSellData(tab);
}
