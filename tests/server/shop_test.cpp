/*
 * Plays the shop, the exchange and the card game as one player and compares prices, goods and
 * waiting times with what the server announces. ask() returns the status of a request and leaves
 * its answer in reply, where the next ask() overwrites it, so a test takes what it needs first.
 * Several tests fill a purse with just what they will spend, so that a balance of 0 proves the
 * price. Time passes when a test advances gameClock.
 */
#include <bag.pb.h>
#include <equip.pb.h>
#include <mercenary.pb.h>
#include <shop_state.pb.h>

#include <set>

#include "data/shop.h"
#include "rules.h"

namespace {

constexpr int kHour = 3600;

struct Shop : Rules {
  // Everything that a draw can bring.
  int things() {
    // Equipment, stones and mercenaries count by entry, props and gems by the number in their
    // stack, or a draw that adds to a stack would go unseen.
    int count = player->get<pb::equip::OnOpenEquipList>().all_bag_equip_size() +
                player->get<pb::equip::onGetEnchStoneList>().stone_list_size() +
                player->get<pb::mercenary::onGetMercenaryList>().list_size();
    for (const auto& prop : player->get<pb::bag::OnGet>().items()) count += prop.num();
    for (const auto& gem : player->role().gems()) count += gem.count();
    return count;
  }
  // Asks anew and so replaces reply; the value returned is a copy. Card ids start at 1, list
  // places at 0.
  Json card(int id) {
    ask("shop.EnterBox", "box_id=1000");
    return reply["cards"][id - 1];
  }
  std::int64_t diamonds() { return wealth(*player, "gold"); }
};

struct Tavern : Shop {
  Tavern() {
    set("manor.element_repository.store=100000");
    ask("pump.get_card_info", "{}");
  }
  // Flips until the partner shows; every price is the one that was announced.
  void winStage() {
    for (int pos = 1; pos <= 9; ++pos) {
      ask("pump.get_card_info", "{}");
      // Worked out before the flip, whose answer replaces reply. The price is asked again for each
      // card.
      const std::int64_t after = wealth(*player, "element") - reply["see_card_cost"].get<int>();
      ASSERT_EQ(ask("pump.see_card", "pos=" + std::to_string(pos)), status::SUCCESS);
      EXPECT_EQ(wealth(*player, "element"), after);
      if (reply["card"]["type"] == "mer") return;
      if (reply["card_status"] != 1) continue;
      // With card_status 1 no further card can be flipped until pump.seal is paid. The failed try
      // costs nothing: just the 200 are missing afterwards.
      EXPECT_EQ(ask("pump.see_card", "pos=9"), status::FAIL) << "drunk";
      ASSERT_EQ(ask("pump.seal", "{}"), status::SUCCESS);
      EXPECT_EQ(wealth(*player, "element"), after - 200);
    }
    FAIL() << "nine cards without the partner";
  }
};

}  // namespace

TEST_F(Shop, CountsDownWheneverADrawCostsSomething) {
  set("manor.town.silver=20000");
  const int before = things();
  for (int left = 5; left > 0; --left) {
    EXPECT_EQ(card(1)["free_single_times"], left);
    EXPECT_EQ(card(1)["countdown_time"], 0);
    ASSERT_EQ(ask("shop.DrawLottery", "box_id=1000 card_id=1"), status::SUCCESS);
  }
  // Taken from the answer to the fifth free draw. The paid draw that follows does not start the
  // wait again, as the last second below shows.
  const int wait = reply["card_info"]["countdown_time"];
  EXPECT_GT(wait, 0);
  EXPECT_EQ(ask("shop.DrawLottery", "box_id=1000 card_id=1"), status::SUCCESS);
  EXPECT_EQ(wealth(*player, "silver"), 0);
  EXPECT_EQ(ask("shop.DrawLottery", "box_id=1000 card_id=1"), status::NOT_ENOUGH_TOKEN);
  // Five free draws and one paid with the 20000 silver; the refused seventh brings nothing.
  EXPECT_EQ(things(), before + 6);

  gameClock->advance(wait - 1);
  EXPECT_EQ(card(1)["countdown_time"], 1);
  gameClock->advance(1);
  EXPECT_EQ(card(1)["free_single_times"], 5);
}

TEST_F(Shop, PutsAMercenaryIntoTheFirstFreeDrawOfEachCard) {
  set("role.vip.level=7");
  // Card 3 is among them, and it asks for the VIP level 7 set above.
  for (const char* card : {"1", "2", "3"}) {
    ASSERT_EQ(ask("shop.DrawLottery", "box_id=1000 card_id=" + std::string(card)), status::SUCCESS);
    EXPECT_EQ(reply["item"]["type"], "mercenary") << card;
  }
}

TEST_F(Shop, KeepsTheGoldCardForVipsAndPutsABetterOneAmongTen) {
  set("role.gold=2850 role.vip.level=6");
  EXPECT_EQ(card(3)["is_useable"], false);
  EXPECT_EQ(ask("shop.TenDrawLottery", "box_id=1000 card_id=3"), status::VIP_LEVEL_NOT_ENOUGH);
  set("role.vip.level=7");
  const int before = things();
  ASSERT_EQ(ask("shop.TenDrawLottery", "box_id=1000 card_id=3"), status::SUCCESS);
  EXPECT_EQ(things(), before + 10);
  EXPECT_EQ(diamonds(), 0);
  EXPECT_TRUE(
      std::ranges::any_of(reply["items"], [](const Json& item) { return item["type"] == "mercenary"; }));
  EXPECT_EQ(ask("shop.DrawLottery", "box_id=1000 card_id=4"), status::BUY_TYPE_NOT_EXIST);
}

TEST_F(Shop, ChargesForTheDrawsOfTheEarlierShop) {
  set("role.gold=1100 role.friendship_point=110");
  // The first round empties the purse and starts the wait of the free call, so in the second round
  // each request fails. One loop could not check both, as money for a repeated draw would still be
  // there.
  const struct {
    const char *request, *fields;
    int things, refusal;  // what it brings, and why the last try fails
  } kDraws[] = {{"shop.FreeCall", "id=2", 1, status::IN_CDTIME},
                {"shop.CostCall", "id=2", 1, status::NOT_ENOUGH_TOKEN},
                {"shop.UseGoldOne", "{}", 1, status::NOT_ENOUGH_TOKEN},
                {"shop.UseGoldTen", "{}", 10, status::NOT_ENOUGH_TOKEN},
                {"shop.UseFriendShipOne", "{}", 1, status::NOT_ENOUGH_TOKEN},
                {"shop.UseFriendShipTen", "{}", 10, status::NOT_ENOUGH_TOKEN}};
  for (const auto& draw : kDraws) {
    const int before = things();
    EXPECT_EQ(ask(draw.request, draw.fields), status::SUCCESS) << draw.request;
    EXPECT_EQ(things(), before + draw.things) << draw.request;
  }
  for (const auto& draw : kDraws) EXPECT_EQ(ask(draw.request, draw.fields), draw.refusal) << draw.request;
  EXPECT_EQ(diamonds(), 0);
}

TEST_F(Shop, SellsWhatIsOnTheRackOnceUntilItChanges) {
  set("manor.town.silver=10000 role.gold=20");
  ask("shop.EnterShop", "{}");
  std::set<int> rack;
  for (const Json& goods : reply["detail"]["goodses"]) rack.insert(goods["gid"].get<int>());
  EXPECT_EQ(rack.size(), 5U);
  const std::string gem = "gid=" + reply["detail"]["goodses"][0]["gid"].dump();

  EXPECT_EQ(ask("shop.BuyGoods", "gid=2001"), status::BUY_TYPE_NOT_EXIST);
  EXPECT_EQ(ask("shop.BuyGoods", gem), status::SUCCESS);
  EXPECT_EQ(wealth(*player, "silver"), 0);
  EXPECT_EQ(ask("shop.BuyGoods", gem), status::GOODS_SOLD_OUT);

  gameClock->advance(10 * kHour);
  ask("shop.EnterShop", "{}");
  EXPECT_EQ(reply["detail"]["goodses"][0]["is_can_buy"], true);
  // The 20 gold pay for one refresh; the change of the rack after ten hours had cost none of it.
  EXPECT_EQ(ask("shop.RefreshShop", "{}"), status::SUCCESS);
  EXPECT_EQ(reply["detail"]["cur_refresh_times"], 1);
  EXPECT_EQ(ask("shop.RefreshShop", "{}"), status::NOT_ENOUGH_GOLD);
}

TEST_F(Shop, SellsNoExperienceAtTheLastLevel) {
  constexpr int kExperience = 6025;
  // What lies on the rack varies, so one look would prove little and it is repeated over a hundred
  // refreshes. The size shows that the missing goods are replaced and leave no gap.
  const auto look = [&](const char* request) {
    EXPECT_EQ(ask(request, "{}"), status::SUCCESS);
    EXPECT_EQ(reply["detail"]["goodses"].size(), 5U);
    for (const Json& goods : reply["detail"]["goodses"]) EXPECT_NE(goods["gid"], kExperience);
  };
  set("role.gold=100000 role.hero.level=80");
  look("shop.EnterShop");
  for (int i = 0; i < 100; ++i) look("shop.RefreshShop");

  player->get<pb::state::Shop>().mutable_rack()->mutable_goodses(4)->set_gid(kExperience);  // since level 79
  EXPECT_EQ(ask("shop.BuyGoods", "gid=6025"), status::GOODS_SOLD_OUT);
  ask("shop.EnterShop", "{}");
  // Just this one place is closed; the rest of the old rack can still be bought.
  for (const Json& goods : reply["detail"]["goodses"])
    EXPECT_EQ(goods["is_can_buy"], goods["gid"] != kExperience);
}

TEST_F(Shop, SellsNoShieldDuringOneOrItsCooldown) {
  const char* buy = "shop.BuyPeriodProtect";
  EXPECT_EQ(ask(buy, "goods_id=501"), status::NOT_EXIST_PRODUCT_ID);
  EXPECT_EQ(ask(buy, "goods_id=201"), status::SUCCESS);
  EXPECT_EQ(ask(buy, "goods_id=201"), status::IN_PROTECT);
  set("role.protected.remain=0");
  EXPECT_EQ(ask(buy, "goods_id=201"), status::IN_CDTIME);
  // The purse starts with 100: the shield was paid for once, and the refused attempts took
  // nothing.
  EXPECT_EQ(diamonds(), 50);
  EXPECT_EQ(ask("shop.BuyResourceByAmount", "goods_id=101 amount=-5"), status::PARAM_WRONG);
}

TEST_F(Shop, ExchangesAtTheOfferedPriceAsOftenAsTheVipLevelAllows) {
  set("role.gold=110 role.vip.level=1 manor.town.silver=0");
  ask("exchange.GetExchangeInfo", "{}");
  const auto least = std::stoll(reply["multiple_trial"]["income"].get<std::string>());
  EXPECT_EQ(reply["multiple_times"], 5);
  EXPECT_EQ(ask("exchange.Exchange", "multiple_times=6"), status::ARRIVED_LIMIT);
  EXPECT_EQ(ask("exchange.Exchange", "multiple_times=-1"), status::PARAM_WRONG);
  ASSERT_EQ(ask("exchange.Exchange", "multiple_times=5"), status::SUCCESS);
  EXPECT_EQ(diamonds(), 0);  // 10 + 3 * 20 + 40
  // The silver was set to 0 above, so it is now the income alone: the announced sum times the crit
  // rate of this exchange.
  EXPECT_EQ(wealth(*player, "silver"), least * reply["crit_rate"].get<int>());
  EXPECT_EQ(reply["remain_times"], 0);
  gameClock->advance(24 * kHour);
  ask("exchange.GetExchangeInfo", "{}");
  EXPECT_EQ(reply["remain_times"], 5);
}

TEST_F(Tavern, GivesThePartnersThatItShowsAndOneTurnADay) {
  const Json partners = reply["mer_data"];
  EXPECT_FALSE(reply["card_list"][0].contains("type"));
  for (int stage = 1; stage <= 3; ++stage) {
    EXPECT_EQ(ask("pump.go_to_next_stage", "{}"), status::FAIL);
    winStage();
    // New cards are added at the end, so the last one is the partner just won.
    const auto& cards = player->get<pb::mercenary::onGetMercenaryList>().list();
    EXPECT_EQ(cards.rbegin()->mercenary_id(), partners[stage - 1]["mercenary_id"]);
    EXPECT_EQ(cards.rbegin()->hp_aptitude(), partners[stage - 1]["hp_aptitude"]);
    EXPECT_EQ(ask("pump.reset_partner", "{}"), status::FAIL);
    EXPECT_EQ(ask(stage < 3 ? "pump.go_to_next_stage" : "pump.over", "{}"), status::SUCCESS);
  }
  // The turn is finished, and another has to wait for the next day.
  EXPECT_EQ(ask("pump.reset_card", "{}"), status::ARRIVED_LIMIT);
  gameClock->advance(24 * kHour);
  ask("pump.get_card_info", "{}");
  EXPECT_EQ(reply["reflesh"], 0);
  EXPECT_EQ(reply["stage"], 1);
}

TEST_F(Tavern, ATurnOfYesterdayIsFollowedByTodays) {
  // A day passes between winning a stage and moving on, and the turn still goes on. As it ends on
  // a later day than it began, it does not use up that day's, and stage 1 is there at once.
  for (const char* next : {"pump.go_to_next_stage", "pump.go_to_next_stage", "pump.over"}) {
    winStage();
    gameClock->advance(24 * kHour);
    ASSERT_EQ(ask(next, "{}"), status::SUCCESS);
  }
  ask("pump.get_card_info", "{}");
  EXPECT_EQ(reply["reflesh"], 0);
  EXPECT_EQ(reply["stage"], 1);
}

TEST_F(Tavern, RefusesWhatIsNoHiddenCardAndChargesTheFourthRefresh) {
  for (const char* pos : {"pos=0", "pos=10"}) EXPECT_EQ(ask("pump.see_card", pos), status::PARAM_WRONG);
  for (int i = 0; i < 4; ++i) EXPECT_EQ(ask("pump.reset_partner", "{}"), status::SUCCESS);
  // After four resets one price is gone, so the first three were free.
  EXPECT_EQ(wealth(*player, "element"), 100000 - reply["spand_reset_cost"].get<int>());
  EXPECT_EQ(ask("pump.see_card", "pos=5"), status::SUCCESS);
  EXPECT_EQ(ask("pump.see_card", "pos=5"), status::PARAM_WRONG);
}
