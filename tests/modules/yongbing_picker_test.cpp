/*
 * Opens the card picker in a UiWorld and works it as a player would, by taps at the centre of
 * nodes and by scrolling its table. The model is filled first through own(), then open() makes the
 * window and keeps a weak pointer to it. What comes back is read from the cells in view, from the
 * deploy callback and from the events that a listening controller writes down.
 */
#include <gmock/gmock.h>

#include "../ui/world.h"
#include "modules/juese/juese_m.h"
#include "modules/yongbing/shared/carditem.h"
#include "modules/yongbing/shared/cardpicker.h"
#include "ui/textbutton.h"
#include "zarn/controller.h"

using testing::ElementsAre;

namespace {

constexpr int kGreen = 1001, kBlue = 1007;

// Writes down in one list the click reports and the steps back, so that a test can compare their
// order as well as their names.
struct Tutorial : BaseController {
  Tutorial() : BaseController("tutorial") {
    on(GEvent::GEVENT_CLICK, [this](const GuideReport& report) { heard.push_back(report.name); });
    on(GEvent::GEVENT_GO_TO_LAST_NODE, [this] { heard.emplace_back("back"); });
  }
  std::vector<std::string> heard;
};

struct PickerTest : testing::Test, UiWorld {
  PickerTest() {
    owner.make<zarn::Facade>();
    owner.make<RoleModel>();
    owner.make<MercenaryModel>();
  }

  // A card's power is its uid, so that its cell tells which it shows.
  static void own(int uid, int kind) {
    pb::Mercenary card;
    card.set_id(uid);
    card.set_mercenary_id(kind);
    card.set_power(uid);
    mercenaryModel->UpdateMercenaryList(card);
  }

  void open(const CardPick& pick) { picker = openWindow<MercenaryPicker>(0, pick); }
  static void tapOn(const Node& node) { input->tap(node.getScreenBox().center()); }

  // Walks the whole tree below the node. The power is what follows the prefix of the label; strlen
  // and substr both count bytes, so the Chinese prefix is cut off whole.
  static void collect(Node& node, std::map<int, MercenaryItem*>& items) {
    if (auto* item = dynamic_cast<MercenaryItem*>(&node))
      items[std::stoi(item->get<Label>("zhanli")->getString().substr(std::strlen("战力:")))] = item;
    for (const auto& child : node.getChildren()) collect(*child, items);
  }
  // Maps each uid in view to its cell. The window must still be open, as the locked pointer is
  // dereferenced unchecked.
  std::map<int, MercenaryItem*> inView() const {
    std::map<int, MercenaryItem*> items;
    collect(*picker.lock(), items);
    return items;
  }

  Weak<MercenaryPicker> picker;
};

TEST_F(PickerTest, ScrollsTwoHundredCardsInAFewCells) {
  for (int uid = 1; uid <= 200; ++uid) own(uid, kGreen);
  int picked = 0;
  // Reads -1 if the window still lives when the callback runs, so the last check also asks that it
  // is gone by then.
  open({.deployFunc = [&](int uid) { picked = picker ? -1 : uid; }});
  // Card 198 must be in view before any scrolling, or at() throws: the strongest cards come first.
  tapOn(*inView().at(198));

  std::set<int> seen;
  std::set<MercenaryItem*> cells;
  const auto list = picker->get<CustomTableView>("customtableview1");
  const int end = static_cast<int>(list->getContent()->getContentSize().width - list->getContentSize().width);
  // The offset is |way| - end. With an end of 1000 it runs 0, -50, ... -1000, and then back up to
  // 0.
  for (int way = -end; way <= end; way += 50) {  // to the end and back
    list->setContentOffset({static_cast<float>(std::abs(way) - end), 0});
    for (const auto& [uid, item] : inView()) {
      ASSERT_EQ(item->get<PushButton>("pushbutton1")->isSelected(), uid == 198) << uid;
      seen.insert(uid);
      cells.insert(item);
    }
  }
  EXPECT_EQ(seen.size(), 200U);
  // Few cells for 200 cards means that cells are used again, so a selection kept in the cell
  // instead of by uid would show up on other cards in the loop above.
  EXPECT_LE(cells.size(), 14U);

  tapOn(*picker->get<TextButton>("textbutton2"));
  EXPECT_EQ(picked, 198);
}

TEST_F(PickerTest, LeadsTheTutorialToTheBestFreeCard) {
  gameQueries->isGuiding = [] { return true; };
  const Tutorial tutorial;
  own(1, kGreen);
  own(2, kBlue);
  open({});
  // With the tab of the best card still closed there is no card to point at.
  EXPECT_FALSE(picker->GetBeastHighestTabCard());

  const auto blue = picker->GetBeastHighestTab().value().container.lock();
  tapOn(*blue);
  tapOn(*picker->get<TextButton>("textbutton1"));
  // The button between has led back, so the tab has to be opened a second time before its card can
  // be asked for.
  tapOn(*blue);
  tapOn(*picker->GetBeastHighestTabCard().value().container.lock());
  EXPECT_THAT(tutorial.heard, ElementsAre("OP_GEVENT_DEFENSE_BEAST_TAB_BTN", "back",
                                          "OP_GEVENT_DEFENSE_BEAST_TAB_BTN", "OP_GEVENT_DEFENSE_BEAST_CARD"));
}

}  // namespace
