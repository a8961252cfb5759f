/*
 * Checks how players live side by side: those the server makes itself, friends with their gifts,
 * and mail with raid reports. Tests either change players directly, where game->change() undoes a
 * change that throws, or send requests through the fixture's one client. Saving, emptying the
 * server and loading again plays the part of a restart, after which players have to be looked up
 * by id.
 */
#include <chat.pb.h>
#include <mail.pb.h>
#include <social_state.pb.h>

#include "data/territory.h"
#include "defence.h"
#include "inhabitants.h"
#include "mail.h"
#include "mercenary.h"
#include "rules.h"

namespace {

using Inhabitants = Rules;

TEST_F(Inhabitants, AreOfAllStrengthsAndMadeWithoutChangingAnybodysLuck) {
  GameServer& server = player->server;
  EXPECT_TRUE(server.inhabitants.empty());
  // A copy of the shared generator, taken before everybody() makes the inhabitants. Equal next
  // numbers at the end show that making them drew nothing from it.
  Random luck = *chance;
  std::vector<int> powers;
  for (Player* one : server.everybody()) {
    if (!one->isInhabitant()) continue;
    powers.push_back(powerOf(*one));
    EXPECT_EQ(server.named(one->role().nick()), one);
    EXPECT_TRUE(findCard(*one, one->role().mercenary_dispatch_id()));
    EXPECT_GT(wealth(*one, "silver"), 1000);
    const auto& coins = one->manor().silver_repository();
    EXPECT_LE(coins.store(), data::manor_levels("silver_repository").find(coins.level())->capacity);
  }
  EXPECT_EQ((*chance)(), luck());
  EXPECT_GE(powers.size(), 36U);
  EXPECT_GT(powers.back(), 10 * powers.front());
}

TEST_F(Inhabitants, AreUndoneKeptAndRecoverFromRaids) {
  // Looked up afresh each time, since clearing and loading the inhabitants below replaces the
  // object that a kept reference would mean.
  const auto rival = [this]() -> Player& { return *player->server.withId(9020); };
  std::int64_t usual = 0;
  const auto refused = [&] {
    usual = wealth(rival(), "silver");
    pay(rival(), "silver", usual / 2);
    throw Refusal(status::FAIL);
  };
  EXPECT_THROW(game->change(refused), Refusal);
  EXPECT_EQ(wealth(rival(), "silver"), usual);

  const auto buildings = [&] { return fortressOf(rival()).buildings().size(); };
  const auto built = buildings();
  game->change([&] {
    rival().manor().mutable_silver_repository()->set_store(0);
    setFortress(rival(), designFortress(1, 1));
  });
  const Json kept = game->save();
  player->server.inhabitants.clear();
  // Just the rival is loaded again. His losses must come with him, as a newly made one would have
  // the usual silver.
  game->load(Json::array({kept.back()}));
  EXPECT_LT(wealth(rival(), "silver"), usual);
  EXPECT_LT(buildings(), built);

  gameClock->advance(24 * 3600);
  game->change([&] {
    EXPECT_EQ(wealth(rival(), "silver"), usual);
    EXPECT_EQ(buildings(), built);
  });
}

class Friends : public Rules {
 protected:
  Player& bob = makeHero(player->server, "bob", "Bob", 1002);

  // One client speaks for several players by entering as the sender first. Later ask() calls in a
  // test go on speaking for the last sender.
  int send(Player& sender, const std::string& request, int friend_id) {
    client->enter(sender);
    sender.client = nullptr;
    return ask("friend." + request, "friend_id=" + std::to_string(friend_id));
  }
};

TEST_F(Friends, RefuseWhatPlayersMayNotDo) {
  Player& anna = *player;
  // Each step builds on those before. A refused invitation is gone, so agreeing to it fails. A
  // second gift on the same day is refused, and Bob cannot take the first while his energy is
  // full. Deleting ends the friendship on both sides, so Anna has nobody left to delete.
  const struct {
    Player& sender;
    const char* request;
    int other, status;
  } steps[] = {
      {anna, "invite", anna.id, status::FRIEND_NOT_FOUND},
      {anna, "invite", 77, status::FRIEND_NOT_FOUND},
      {anna, "agree", bob.id, status::FRIEND_NOT_FOUND},  // he has not asked
      {anna, "presentEnergy", bob.id, status::FRIEND_NOT_FOUND},
      {anna, "invite", bob.id, status::SUCCESS},
      {bob, "refuse", anna.id, status::SUCCESS},
      {bob, "agree", anna.id, status::FRIEND_NOT_FOUND},
      {anna, "invite", bob.id, status::SUCCESS},
      {bob, "invite", anna.id, status::SUCCESS},
      {bob, "agree", anna.id, status::SUCCESS},
      {anna, "agree", bob.id, status::FRIEND_NOT_FOUND},  // one consent settles both invitations
      {bob, "acceptEnergy", anna.id, status::PARAM_WRONG},
      {anna, "presentEnergy", bob.id, status::SUCCESS},
      {anna, "presentEnergy", bob.id, status::ARRIVED_LIMIT},
      {bob, "acceptEnergy", anna.id, status::ACCEPT_MAX_ENERGY_LIMIT},
      {bob, "delete", anna.id, status::SUCCESS},
      {anna, "delete", bob.id, status::FRIEND_NOT_FOUND},
  };
  for (const auto& step : steps)
    EXPECT_EQ(send(step.sender, step.request, step.other), step.status) << "step " << &step - steps;
}

TEST_F(Friends, InvitationsChatBagAndFreeDrawsOutlastARestart) {
  // Kept as numbers, because bob and player are of no use once the players are cleared.
  const int anna = player->id, other = bob.id;
  give(*player, {.type = "equip", .id = 101});
  ASSERT_EQ(ask("shop.DrawLottery", "box_id=1000 card_id=2"), status::SUCCESS);
  ASSERT_EQ(ask("chat.SayAll", "content=hello"), status::SUCCESS);
  ask("equip.OpenEquipList", "{}");
  const Json bag = reply;
  ASSERT_EQ(send(bob, "invite", anna), status::SUCCESS);

  const Json kept = game->save(), shared = game->saveShared();
  auto& server = player->server;
  client.reset();
  server.players.clear();
  // Emptied by hand, so that the one message counted at the end can come from loadShared() alone.
  server.shared.get<pb::chat::onLoginSayAll>().Clear();
  game->load(kept);
  game->loadShared(shared);
  player = server.withId(anna);
  client = std::make_unique<ClientConnection>(server, std::make_shared<Link>(asio::ip::tcp::socket(*io)));

  EXPECT_EQ(send(*player, "agree", other), status::SUCCESS);
  ask("equip.OpenEquipList", "{}");
  EXPECT_EQ(reply, bag);
  // The draw from box 1000 started the wait of this request too, and the wait outlasts the
  // restart.
  EXPECT_EQ(ask("shop.FreeCall", "id=2"), status::IN_CDTIME);
  EXPECT_EQ(server.shared.get<pb::chat::onLoginSayAll>().info_size(), 1);
}

TEST_F(Friends, AreTwentyAndTenOfTheirGiftsCountADay) {
  set("role.energy=0");
  for (int id = 9001; id <= 9020; ++id) {
    // Inhabitants accept at once and have a gift ready, with no agree in between.
    ASSERT_EQ(send(*player, "invite", id), status::SUCCESS);
    ASSERT_EQ(send(*player, "presentEnergy", id), status::SUCCESS);
    EXPECT_EQ(send(*player, "acceptEnergy", id),
              id <= 9010 ? status::SUCCESS : status::ACCEPT_FRIEND_ENERGY_MAX_TIMES);
  }
  // Ten gifts of 5 each; the other ten did not count.
  EXPECT_EQ(player->role().energy(), 50);
  EXPECT_EQ(send(*player, "invite", 9021), status::FRIEND_ARRIVED_MAX);
  EXPECT_EQ(send(bob, "invite", player->id), status::FRIEND_FRIEND_ARRIVED_MAX);

  gameClock->advance(24 * 3600);
  set("role.max_energy=1000");
  // The maximum was raised so that energy regained overnight cannot make the gift fail for being
  // full.
  EXPECT_EQ(send(*player, "acceptEnergy", 9020), status::SUCCESS);
  EXPECT_EQ(send(*player, "presentEnergy", 9020), status::SUCCESS);
}

using Mailbox = Rules;

TEST_F(Mailbox, GivesARewardOnce) {
  change(player->get<pb::mail::onGetSystemMailList>(),
         parseFields(R"({"list": [{"id": 1, "type": 2, "reward_list": [{"type": "gold", "cnt": 30}]}]})"));
  // Code 2 adds the 30 gold to the first 100; code 3 adds nothing.
  for (const int code : {2, 3}) {
    ask("mail.GetReward", "id=1");
    EXPECT_EQ(reply["code"], code);
    EXPECT_EQ(wealth(*player, "gold"), 130);
  }
}

TEST_F(Mailbox, KeepsTheDatesOfReportsWhileTheClockIsBehind) {
  const auto now = static_cast<std::uint32_t>(gameClock->seconds()), month = 30U * 24 * 3600;
  RaidReport earlier = reportAbout(*player);
  for (const std::uint32_t date : {now + month, now + month + 3600}) {
    earlier.set_over(date);
    addDefenceReport(*player, earlier);
  }
  addDefenceReport(*player, reportAbout(*player));
  // Places follow the order of adding and not the dates, and a report dated in the future keeps
  // its date.
  EXPECT_EQ(defenceReportAt(*player, 1)->over(), now);
  EXPECT_EQ(defenceReportAt(*player, 2)->over(), now + month + 3600);
  EXPECT_EQ(defenceReportAt(*player, 3)->over(), now + month);
}

TEST_F(Mailbox, ListsTheNewestTwentyReports) {
  RaidReport future = reportAbout(*player);  // the machine's clock was ahead
  future.set_star(1);
  future.set_over(static_cast<std::uint32_t>(gameClock->seconds()) + 24 * 3600);
  addDefenceReport(*player, future);
  // These take 22 hours, so the first report is still dated ahead of the clock at the end, and yet
  // it must not push out the newer ones.
  for (int id = 9001; id <= 9022; ++id) {
    gameClock->advance(3600);
    addDefenceReport(*player, reportAbout(*player->server.withId(id)));
  }
  defenceReportAt(*player, 2)->set_revenge_status(kRevenged);
  EXPECT_FALSE(unrevengedRaidBy(*player, 9021));
  EXPECT_TRUE(unrevengedRaidBy(*player, 9020));
  EXPECT_EQ(player->role().mail(), 20);

  ask("mail.getMailList", "type=2");
  ASSERT_EQ(reply["list"].size(), 20U);
  const Json newest = Json::parse(reply["list"][0]["content"].get<std::string>());
  EXPECT_EQ(newest["role_id"], 9022);
  EXPECT_EQ(newest["deploy_info"].size(), 1U) << "his castle allows one mercenary";
  EXPECT_EQ(player->role().mail(), 0);

  // 23 reports were added; the one given a star is not among the 22 successes.
  ask("rank.GetDefenceSection", "page=1 pagesize=20");
  EXPECT_EQ(reply["mine"]["success_times"], 22) << "those without a report count too";
}

}  // namespace
