#include <gmock/gmock.h>

#include "../proxy/world.h"
#include "../support/messageof.h"
#include "engine/clock.h"
#include "modules/baoguo/interface/bagitems.h"
#include "modules/baoguo/spare/cardgrids.h"
#include "modules/gongyong/shared/burst.h"
#include "modules/jiuguan/events.h"
#include "modules/jiuguan/jiuguan_c.h"
#include "modules/jiuguan/jiuguan_m.h"
#include "modules/jiuguan/jiuguan_s.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/shangdian/interface/fixedgoods.h"
#include "modules/shangdian/interface/goodspage.h"
#include "modules/shangdian/shangdian_c.h"
#include "modules/shangdian/shangdian_m.h"
#include "modules/shangdian/shangdian_s.h"
#include "modules/zhuangbei/zhuangbei_m.h"
#include "native/armature.h"
#include "proxy/sceneproxy.h"

using testing::ElementsAre;

namespace {

template <class T, class Field>
auto each(const std::vector<T>& items, Field field) {
  // decay_t strips references and const, so the vector holds copies. std::invoke lets the field be
  // a data member, a member function or a lambda.
  std::vector<std::decay_t<std::invoke_result_t<Field, const T&>>> values;
  for (const T& item : items) values.push_back(std::invoke(field, item));
  return values;
}

struct ShopTest : testing::Test, GameWorld {};

// Stands in for the tutorial.
struct Tutor : BaseController {
  Tutor() : BaseController("tutor") {
    // Replaces two global hooks: the game believes a tutorial is running, and outgoing requests
    // vanish, so no reply comes except through receive().
    gameQueries->isGuiding = [] { return true; };
    router->RequestServer = [](std::string_view) {};
    on(GEvent::GEVENT_CLICK, [this](const GuideReport& report) { steps.push_back(report.name); });
    // Each probe has an answer event of its own, and all of them end in the same found pointer.
    for (const auto* probe :
         {&GEvent::GEVENT_SHOP_CARD, &GEvent::GEVENT_SHOP_SUPER_CALL, &GEvent::GEVENT_SHOP_GOD_CALL,
          &GEvent::GEVENT_SHOP_NORMAL_CALL, &GEvent::GEVENT_SHOP_BACK, &GEvent::GEVENT_PUMP_CARD,
          &GEvent::GEVENT_PUMP_MER_LIST, &GEvent::GEVENT_PUMP_RESET_MER_BTN,
          &GEvent::GEVENT_PUMP_RESET_TURN_BTN, &GEvent::GEVENT_PUMP_BACK})
      on(probe->answer, [this](const GuideComponentInfo& info) { found = info.container.lock(); });
  }

  std::string find(const ProbeEvent& probe) {
    // The answer arrives before notify returns. An answer without a widget sets found to null and
    // gives the empty string, but with no answer at all found would keep its former value.
    notify(probe, {});
    return found ? found->getName() : "";
  }
  void tap(const ProbeEvent& probe) {
    // Leaves tap() early when there is no widget, since the cast below would give a null pointer
    // to call through. The cast is unchecked, so probes used here must answer with a MenuItem.
    ASSERT_NE(find(probe), "");
    std::static_pointer_cast<MenuItem>(found)->activate();
  }

  // Owns the widget, so it outlives a handler that takes it off the screen.
  std::shared_ptr<Node> found;
  std::vector<std::string> steps;
};

template <class Message>
void receive(const std::string& text) {
  // Packs the message and sends it through the router, the way a server frame comes in, so the
  // services' handlers are tested along with the screens.
  router->receive(pbc->pack(messageOf<Message>(text)));
}

}  // namespace

TEST_F(ShopTest, LeavesOutGoodsAndCardsWithoutARow) {
  ShopModel model;
  // Goods 7 has no row in the tables and is dropped, while 1009 stays with its row attached.
  model.SetGoods(messageOf<pb::shop::Goods>("goodses { gid: 7 } goodses { gid: 1009 is_can_buy: true }"));
  ASSERT_EQ(model.goods().glist.size(), 1U);
  EXPECT_EQ(model.goods().glist[0].row->id, 1009);

  model.OpenBox(*ShopModel::boxNamed("mystery_box"));
  model.SetCards(
      messageOf<pb::shop::OnEnterBox>("cards { card_id: 9 } cards { card_id: 2 is_useable: true }").cards());
  ASSERT_EQ(model.cards().size(), 1U);
  model.UpdateCard(messageOf<pb::shop::Card>("card_id: 2 countdown_time: 125"));
  EXPECT_TRUE(model.card(2)->is_useable) << "only the box's list says that";
  // Of 125 seconds, 0.5 are left here and the countdown shows 1, so it rounds up. Ten seconds
  // later it stands at 0 and does not go negative.
  gameClock->advance(124.5);
  EXPECT_EQ(model.card(2)->countdown(), 1);
  gameClock->advance(10);
  EXPECT_EQ(model.card(2)->countdown(), 0);
}

TEST_F(ShopTest, WritesTimes) {
  // At most the two largest units are written and a zero unit is left out: 3661 seconds are 1
  // hour, 1 minute and 1 second, and the last second is dropped.
  for (const auto& [seconds, text] : std::map<int, std::string>{{59, "59秒"},
                                                                {60, "1分"},
                                                                {125, "2分5秒"},
                                                                {3661, "1小时1分"},
                                                                {14400, "4小时"},
                                                                {90000, "1天1小时"}})
    EXPECT_EQ(durationText(seconds), text);
  // Integer division cuts the clock down to the start of its day. 29.5 hours after that is 05:30
  // on the next day, which gets the word for tomorrow.
  const std::int64_t midnight = gameClock->seconds() / 86400 * 86400;
  EXPECT_EQ(refreshTimeText(midnight + 21 * 3600), "21:00");
  EXPECT_EQ(refreshTimeText(midnight + 29 * 3600 + 1800), "明日05:30");
}

TEST_F(ShopTest, OrdersResourcesByKindWithTheLargestFirst) {
  const auto goods = fixedGoodsTab("resource").goods;
  ASSERT_EQ(goods.size(), 9U);
  // Takes the entries at 2 and 3, the border between two kinds: the smallest pack of gold and then
  // the largest of the next kind.
  EXPECT_THAT(each(std::vector(goods.begin() + 2, goods.begin() + 4), &FixedGoods::line),
              ElementsAre("10000金币", "1000000圣石"));
  EXPECT_EQ(goods[3].heading, "ui_shop_text07.png");
  EXPECT_EQ(goods[3].picture, "ui_shop_iconshengshi3.png");
}

TEST_F(ShopTest, TavernKeepsWhatAReplyLacks) {
  PumpModel model;
  // The 'mer' card with status 0 makes the stage won. The list names a mercenary for stage 2 only,
  // so stage 1 has 0.
  model.cacheData(
      messageOf<PumpModel::State>("stage: 1 turns: 2 mer_list { stage: 2 mer_id: 1007 } "
                                  "card_list { status: 0 type: 'mer' } card_list { status: 1 }"));
  EXPECT_TRUE(model.isStageWon());
  EXPECT_EQ(model.getCurrentStageMer(), 0);
  // This reply has neither turns nor mer_list, so 2 and 1007 are kept from the one before. The
  // card list is replaced as a whole, which is why index 2 finds nothing.
  model.cacheData(messageOf<PumpModel::State>("stage: 2 card_list { status: 1 type: 'mer' }"));
  EXPECT_FALSE(model.isStageWon());
  EXPECT_EQ(model.getCurrentStageMer(), 1007);
  EXPECT_EQ(model.getData().turns(), 2);
  EXPECT_EQ(model.getCardByIndex(2), nullptr);
}

TEST_F(ShopTest, BagListsEquipmentBySlotThenMakeThenQuality) {
  owner.make<RoleModel>();
  // Item 1 comes last in spite of its quality 4, because its equip_id ranks below 105. Among the
  // others prefix 2 goes before prefix 1, and of items 3 and 4 the better quality leads.
  owner.make<EquipModel>().SetEquipList(messageOf<pb::equip::OnOpenEquipList>(R"pb(
    all_bag_equip { id: 1 equip_id: 101 prefix: 5 quality: 4 }
    all_bag_equip { id: 2 equip_id: 105 prefix: 1 quality: 4 }
    all_bag_equip { id: 3 equip_id: 105 prefix: 2 quality: 1 }
    all_bag_equip { id: 4 equip_id: 105 prefix: 2 quality: 3 })pb"));
  EXPECT_THAT(each(bagItems(BagTab::equipment), &BagItem::id), ElementsAre(4, 3, 2, 1));
}

TEST_F(ShopTest, BeastHasDefaultsAndItsPowerAtLevelOne) {
  // Just one aptitude is sent, so the other three fall back to 0.2. The level is kept as 30, yet
  // the power is worked out with 1.
  const Beast beast = beastData(messageOf<pb::reslist::onGetBeastInfo>("level: 30 hp_aptitude: 0.9"));
  EXPECT_EQ(beast.level, 30);
  EXPECT_EQ(beast.power, formula::get_power(1, 1, {0.9, 0.2, 0.2, 0.2}));
}

TEST_F(ShopTest, ABurstThatNeverEndsCountsAsEndedAfterThreeSeconds) {
  const auto dark = newDarkLayer(100, nullptr);
  sceneProxy->GetCurrentScene()->addChild(dark);
  int ends = 0;
  playBurst(*dark, "ui_effect_1039", [&ends] { ++ends; });
  // Overwrites the end callback of the figure that playBurst has just added as the last child. The
  // animation can no longer report its end, which leaves the time limit to do it.
  powerArmature->setCallBackFunc(std::dynamic_pointer_cast<EffectFigure>(dark->getChildren().back()), [] {});
  pass(2.9);
  EXPECT_EQ(ends, 0);
  // 3.9 seconds have now passed, beyond the limit of three, and the callback has run exactly once.
  pass(1);
  EXPECT_EQ(ends, 1);
}

TEST_F(ShopTest, LeadsTheTutorialToADraw) {
  owner.make<ShopModel>();
  owner.make<ShopService>();
  owner.make<ShopController>();
  Tutor tutor;
  // The shop isn't open yet, so there is no widget to point at.
  EXPECT_EQ(tutor.find(GEvent::GEVENT_SHOP_CARD), "");
  notify(Event::EVENT_SHOP_SHOW, {});
  tutor.tap(GEvent::GEVENT_SHOP_CARD);
  // Stands for the reply to the request that the tap sent into the void. The box's widgets are
  // looked up after it.
  receive<pb::shop::OnEnterBox>("cards { card_id: 2 is_useable: true } cards { card_id: 3 }");
  EXPECT_EQ(tutor.find(GEvent::GEVENT_SHOP_GOD_CALL), "anniu02") << "it has ten draws only";
  EXPECT_EQ(tutor.find(GEvent::GEVENT_SHOP_NORMAL_CALL), "") << "the server has listed no copper card";
  tutor.tap(GEvent::GEVENT_SHOP_SUPER_CALL);
  tutor.tap(GEvent::GEVENT_SHOP_BACK);
  EXPECT_THAT(tutor.steps,
              ElementsAre("OP_GEVENT_SHOP_CARD", "OP_GEVENT_SHOP_SUPER_CALL", "OP_GEVENT_SHOP_BACK"));
}

TEST_F(ShopTest, LeadsTheTutorialToTheFirstHiddenTavernCard) {
  owner.make<ManorModel>();
  owner.make<RoleModel>();
  owner.make<PumpModel>();
  owner.make<PumpService>();
  owner.make<TavernController>();
  Tutor tutor;
  notify(Event::EVENT_CLICK_HOTEL);
  EXPECT_EQ(tutor.find(GEvent::GEVENT_PUMP_CARD), "");
  // The first card has no status and the second has status 1, so the second is the hidden one.
  // Cards are numbered from one in the reported step name, hence CARD2.
  receive<PumpModel::State>("stage: 1 card_list { type: 'seal' } card_list { status: 1 }");
  tutor.tap(GEvent::GEVENT_PUMP_CARD);
  // The first step was reported by opening the tavern, without a tap of the tutor.
  EXPECT_THAT(tutor.steps, ElementsAre("OP_GEVENT_MANOR_BULIDINGHeroAltar", "OP_GEVENT_PUMP_CARD2"));
  EXPECT_EQ(tutor.find(GEvent::GEVENT_PUMP_MER_LIST), "role02");
  EXPECT_EQ(tutor.find(GEvent::GEVENT_PUMP_RESET_MER_BTN), "anniu01");
  EXPECT_EQ(tutor.find(GEvent::GEVENT_PUMP_RESET_TURN_BTN), "anniu02");
  EXPECT_EQ(tutor.find(GEvent::GEVENT_PUMP_BACK), "closeButton");
}
