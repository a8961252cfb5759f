/*
 * Shows the content of one tab at a time and keeps the others hidden for the next visit. choose()
 * builds a tab at once, or asks the server for its list and leaves the building to refresh() when
 * that arrives. contents_ points weakly to what hangs under contentPlace_, and a tab missing from
 * it has not been built yet.
 */
#include "modules/baoguo/interface/baoguopane.h"

#include "config/zorder.h"
#include "modules/baoguo/interface/itemgrid.h"
#include "modules/baoguo/interface/sellpane.h"
#include "modules/yongbing/shared/cardlists.h"
#include "ui/textbutton.h"

// Must match the number of values in BagTab, as each number below is cast to one.
static constexpr int kTabs = 5;

BagPane::BagPane() : BaseWindow("baoguo", "resources_resources") {
  for (int number = 0; number < kTabs; ++number) {
    const auto tab = static_cast<BagTab>(number);
    tabs_.AddBtn(button(tab), [this, tab] { choose(tab); });
  }
  tabs_.SetSelectBtn(get<Button>("anniu01"));
  get<Button>("chushou")->AddListener([this] { ShowSellPane(); });
}

void BagPane::onExit() {
  // The sell window is opened separately and would otherwise outlive the bag.
  if (sell_) sell_->CloseFrame();
  BaseWindow::onExit();
}

std::shared_ptr<Button> BagPane::button(BagTab tab) const {
  // Tabs count from 0 and buttons from 1: gems has the value 2 and the button "anniu03".
  return get<Button>(zarn::format("anniu0%d", static_cast<int>(tab) + 1));
}

void BagPane::choose(BagTab tab) {
  chosen_ = tab;
  for (const auto& [own, content] : contents_) content->setVisible(own == tab);
  if (contents_.contains(tab)) return;
  const bool listedOnRequest = tab == BagTab::equipment || tab == BagTab::stones;
  if (listedOnRequest) {
    button(tab)->setTouchEnabled(true);  // the next tap asks again, should the list get lost
    requestItems(tab);
  } else {
    refresh(tab);
  }
}

// A list that comes late never takes the player away from the tab that he has chosen since.
void BagPane::refresh(BagTab tab) {
  if (sell_) sell_->SetSellData(tab);
  if (tab == BagTab::mercenaries) {
    // The card list is made anew at each refresh, so the old one has to go first or both would be
    // shown.
    if (contents_.contains(tab)) contents_[tab]->removeFromParent();
    return addContent(tab, OwnedCardList::create(contentPlace_->getContentSize()));
  }
  // If the player taps stones and then props, stones that arrive late build nothing, and the next
  // tap on stones asks again. A grid that exists is updated even while hidden.
  if (!contents_.contains(tab) && tab == chosen_) addGrid(tab);
  if (contents_.contains(tab))
    std::static_pointer_cast<ItemGrid>(contents_[tab].lock())->setItems(bagItems(tab));
}

void BagPane::refreshSell(BagTab tab) {
  if (sell_) sell_->refreshSell(tab);
  refresh(tab);
}

void BagPane::addGrid(BagTab tab) {
  const auto grid = std::make_shared<ItemGrid>(contentPlace_->getContentSize(), tab, ItemGrid::Use::browse);
  grid->isMarked = [this](const BagItem& item) {
    // The kind counts too, since the gems tab mixes gems and runes, whose ids come from separate
    // lists.
    return explained_ && explained_->kind == item.kind && explained_->id == item.id;
  };
  // The grid holds this callback, so it refers to itself by plain pointer; a shared one would keep
  // it alive for good.
  grid->onTap = [this, list = grid.get()](const BagItem& item) {
    explained_ = item;
    list->DoUpdate();
    // The tips may stay open longer than the grid, so their closing must not touch one that is
    // gone.
    explainItem(item, whileAlive(list, [this, list] {
                  explained_.reset();
                  list->DoUpdate();
                }));
  };
  addContent(tab, grid);
}

void BagPane::addContent(BagTab tab, const std::shared_ptr<Node>& content) {
  // The card list can be replaced while another tab is open, and must then stay hidden.
  content->setVisible(tab == chosen_);
  contentPlace_->addChild(content);
  contents_[tab] = content;
}

void BagPane::ShowSellPane() {
  sell_ = openWindow<SellPane>(ZORDER_MAINGAME, whileAlive(this, [this] { setVisible(true); }));
  sell_->AddListenerCLose(whileAlive(this, [this] {
    AddCommonClose(nullptr);  // the sell window's own close button has done that
    ToClose();
  }));
  setVisible(false);
}
