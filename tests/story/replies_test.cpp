// What a player pays for comes, and comes once, whatever becomes of the reply.
#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "played.h"

namespace {

// Plays scripts against a server that can delay, drop or reorder its replies and that counts the
// requests it gets. Purchases runs a table of requests through six mishaps, Orders holds single
// scenes in which several requests meet, and Starts is a table of battles that may be asked for
// again. A script is text with one command on a line, put together from the row and given to
// play(). The times in it belong together: the notice of a loss is due within 11 seconds, so a
// second order often follows after 11, and the late reply comes after that.
const std::string kLostNotice = "没有收到结果，请先查看是否已生效";

// The rows are filled partly by name and partly by position, so the order of the fields matters to
// both. Text fields other than the names and the notice are script lines, and several are joined
// with line breaks.
struct Row {
  // Names as the server knows them. The reply is empty if the request has none of its own, and the
  // tests then delay all replies or leave the row out.
  std::string request, reply;
  std::string way;  // to the screen
  std::string tap;  // sends the request
  std::string state = "veteran";
  std::string notice = kLostNotice;  // for whom gets no reply
  // A mere "pass 1" means that nothing is tapped a second time.
  std::string again = {};            // taps once more; in place of `tap`, where that is no longer possible
  std::string leave = {};            // closes the window
  std::string gain = {};             // what a toast says then of the late reply
  std::string set = {};              // what the player has, before the way
  std::string shows = {};            // a line about the open window, once the player has been told of a loss
  bool isOnce = false;               // can't be ordered again
};

// googletest finds this by its argument and prints the request in a failure instead of the bytes
// of the row. Two rows share exchange.Exchange, so there the name alone doesn't tell which one
// failed.
void PrintTo(const Row& row, std::ostream* out) { *out << row.request; }

// Requests that charge or give each time they reach the server.
struct Purchases : Played, testing::WithParamInterface<Row> {
  // googletest keeps the parameter alive for the whole test, so a reference will do.
  const Row& row = GetParam();

  // The fresh server comes first, so that nothing of an earlier run counts. `set` goes before
  // `way`, because the way may depend on what he has.
  void begin() { play("server fresh\nstart\nlogin 1003 " + row.state + "\n" + row.set + "\n" + row.way); }
};

// The second tap comes after 11 seconds, when the client may have stopped waiting but the first
// reply is still 5 seconds away. With the last pass at least 19 seconds have gone by, so that
// reply is in before the requests are counted. More than one means that the second tap was sent
// too.
TEST_P(Purchases, AreMadeOnceHoweverLateTheReplyIs) {
  begin();
  play("server slow reply 16 always\n" + row.tap + "\npass 11");
  play(row.again.empty() ? row.tap : row.again);
  play("server mend\npass 8\nserver got 1 " + row.request);
}

TEST_P(Purchases, ThatGetNoReplyAreToldAndShown) {
  // An early return counts as passed, not as skipped.
  if (row.reply.empty()) return;  // the server pushes what has changed
  begin();
  // The notice has 11 seconds to appear. One more second lets the window catch up before its line
  // is checked.
  play("server drop " + row.reply + "\n" + row.tap + "\nwait \"" + row.notice + "\" 11\npass 1\nsame\n" +
       row.shows);
}

// The server need not answer everything in turn.
TEST_P(Purchases, AreUnderWayUntilTheReplyWhateverOvertakesIt) {
  begin();
  // The reply takes 4 seconds while the pings come at once. At 3 seconds a ping may have arrived,
  // but the notice must not be up: an answer to something else says nothing about this order.
  // Three more seconds bring the reply in.
  play("server hurry system.onPing always\nserver slow reply 4 always\n" + row.tap + "\npass 3\nnot \"" +
       row.notice + "\"\nserver mend\npass 3\nsame\nserver got 1 " + row.request);
}

TEST_P(Purchases, AreMadeOnceWhenTheConnectionEnds) {
  begin();
  // The connection ends one second after the order, 4 seconds before its reply is due, so the
  // server has the request and the client doesn't know. The 11 seconds after the login give a
  // repeated request time to show up in the count. Without a reply of its own the row slows all of
  // them.
  play("server slow " + (row.reply.empty() ? "reply" : row.reply) + " 5\n" + row.tap +
       "\npass 1\nserver close\ntap \"确定\"\nlogin\npass 11\nsame\nserver got 1 " + row.request);
}

TEST_P(Purchases, AreToldInAToastWhenTheWindowIsClosed) {
  // A row with a gain needs a leave as well, since the toast is looked for after the window has
  // been closed.
  if (row.gain.empty()) return;
  begin();
  // He leaves at 10.5 seconds, before the notice is overdue. The reply comes at 12 and the toast
  // must be there by 12.5. The check in between makes sure that the text wasn't on the screen
  // already.
  play("server slow " + row.reply + " 12\n" + row.tap + "\npass 10.5\n" + row.leave + "\nnot \"" + row.gain +
       "\"\nwait \"" + row.gain + "\" 2\nserver got 1 " + row.request);
}

// Whoever leaves after a mishap and comes back sees what he has, and can order again.
TEST_P(Purchases, CanBeOrderedAgainInAReopenedWindow) {
  // Rows that can't be closed or can't be ordered twice have nothing to reopen.
  if (row.leave.empty() || row.isOnce) return;
  // The whole way is gone once more, and `set` is played again, so that the second order finds
  // what the first has used up. Two requests are right here: the first did reach the server, and
  // the second is wanted.
  const std::string again =
      "\n" + row.set + "\n" + row.way + "\n" + row.tap + "\npass 2\nsame\nserver got 2 " + row.request;
  // First mishap: the reply is lost, and he leaves after he has been told.
  begin();
  play("server drop " + row.reply + "\n" + row.tap + "\nwait \"" + row.notice + "\" 11\n" + row.leave +
       "\npass 1" + again);
  // Second mishap: the connection ends before the reply. begin() starts a fresh server, so the two
  // halves don't add up. No leave is needed, since the new login comes before the way.
  begin();
  play("server slow " + row.reply + " 5\n" + row.tap +
       "\npass 1\nserver close\ntap \"确定\"\nlogin\npass 11" + again);
}

const std::string kClose = "tap closeButton";
// Both ways end with a wait for a text of the window, so the taps that follow find it open.
const std::string kShop = "window shop\ntap shenmishangren\nwait \"下次自动刷新时间：\"";
const std::string kBox = "tap iconShopBtn\ntap yongbingbx\nwait \"佣兵宝箱抽奖\"";
const std::string kNoData = "获取数据失败";
// One piece of equipment and one stone to sell or to work with. The text ends with a line break,
// so another command can be added directly.
const std::string kBag =
    R"(server set equip.OnOpenEquipList {"all_bag_equip": [{"id": 7, "equip_id": 105, "quality": 2, "prefix": 3, "normal_attack_rand": 1}]}
       server set equip.onGetEnchStoneList {"stone_list": [{"id": 1, "level": 1, "prefix": 1, "attr_one": 5, "enchanting_rand": 100}]}
       )";
// Changes the server's state and then starts and logs in again, although begin() has done so
// already: the client is to meet this state at its login.
const std::string kWeek =
    R"(server set state.Recharges {"bought": [3, 8, 8]}
       server set state.Tiers {"diamonds_spent": 100}
       start
       login
       tap fengche
       )";
// Built from kBag, which has to stand above it, as strings in one file are set up in the order of
// their definitions. Town, smithy and worn piece are given together, then he logs in again to find
// them.
const std::string kSmithy =
    kBag +
    R"(server set {"role": {"hero": {"equips": [{"id": 105, "level": 24, "quality": 1, "prefix": 1, "normal_attack_rand": 1, "skill_attack_rand": 1}]}}}
       server set manor.smithy.level=5 manor.town.silver=300000
       start
       login
       )";

// Each row goes through the six tests above, which pick by its empty fields what applies. A row by
// position must name the fields before the one it needs: equip.EquipEnchanting repeats kLostNotice
// just to get to `again`. A new row should fill in `leave` and `gain` where it can, or two of the
// tests pass without playing anything.
INSTANTIATE_TEST_SUITE_P(
    Replies, Purchases,
    testing::Values(
        Row{.request = "exchange.Exchange",
            .reply = "exchange.OnExchange",
            .way = "tap main_ziyuan.btnbuysilver",
            .tap = "tap btnbuy",
            .leave = "tap closepane",
            .gain = "获得金钱:17000",
            .set = "server set role.vip.level=4\npass 0.2"},
        Row{"exchange.Exchange", "exchange.OnExchange", "tap main_ziyuan.btnbuysilver",
            "tap btnbuymore\ntap queding"},
        Row{.request = "shop.DrawLottery",
            .reply = "shop.OnDrawLottery",
            .way = kBox,
            .tap = "tap 400 158",
            .leave = kClose,
            .gain = "获得"},
        Row{.request = "shop.TenDrawLottery",
            .reply = "shop.OnTenDrawLottery",
            .way = kBox,
            .tap = "tap 400 111\ntap \"确定\"",
            .leave = kClose,
            .gain = "获得"},
        Row{.request = "shop.BuyGoods",
            .reply = "shop.OnBuyGoods",
            .way = kShop + "\ntap \"刷新\"\ntap \"确定\"\npass 1",
            .tap = "tap 100 260\ntap \"确定\"",
            .leave = kClose,
            .gain = "获得"},
        Row{"shop.RefreshShop", "shop.OnRefreshShop", kShop, "tap \"刷新\"\ntap \"确定\""},
        Row{.request = "shop.BuyEnergy",
            .reply = "shop.onBuyEnergy",
            .way = "tap main_role.zengjia",
            .tap = "tap manor_common_12.anniu",
            .again = "tap main_role.zengjia",
            .leave = "pass 0.1",
            .gain = "体力+120",
            .set = "server set role.energy=10 role.vip.level=7\npass 0.1"},
        Row{.request = "arena.exchangeIntegral",
            .reply = "arena.onExchangeIntegral",
            .way = "tap iconArenaBtn\ntap arena_arena_0.anniu02",
            .tap = "tap baoxiang01.anniu02",
            .leave = kClose + "\ntap fanhui",
            .gain = "获得",
            .set = "server set role.arena_integral=20000",
            .shows = "see \"15000\""},
        Row{.request = "arena.buyChallengeTimes",
            .reply = "arena.onBuyChallengeTimes",
            .way = "tap iconArenaBtn",
            .tap = "tap zuoshang.anniu01\ntap \"确定\"",
            .again = "tap zuoshang.anniu01",  // the next price isn't known yet
            .shows = "see \"今日挑战次数:11\""},
        Row{"arena.cancelCooldown", "arena.onArena",
            "tap iconArenaBtn\nwait paiming04\n"
            "server say arena.onOpenMainWindow challenge_remain_time=3600 cancel_cooldown_need_gold=10",
            "tap \"重置\"\ntap \"确定\""},
        Row{.request = "copy.buyChallengeTimes",
            .reply = "copy.onBuyChallengeTimes",
            .way = "tap iconTranscriptBtn\ntap toElite\ntap copy2001\npass 0.2",
            .tap = "tap zengjia\ntap textbutton1",
            .again = "tap zengjia",
            .shows = "read tzcishushuzi = 9"},
        Row{"arena.getBadge", "arena.onArena",
            "server set role.arena_rank=2\ntap iconArenaBtn\ntap arena_arena_0.anniu01",
            "tap huizhan02.anniu02"},
        Row{.request = "bag.Use",
            .reply = "bag.OnUse",
            .way = "tap iconBagBtn\ntap \"消耗品\"",
            .tap = "tap 75 365\ntap \"使用\"",
            .leave = kClose,
            .gain = "+金币2000",
            .shows = "not \"x5\""},
        Row{.request = "equip.SellEquip",
            .reply = "equip.OnSellEquip",
            .way = "tap iconBagBtn\ntap chushou\npass 1",
            .tap = "tap quanxuan\ntap chushoulan.anniu",
            .again = "tap chushoulan.anniu",
            .leave = kClose,
            .gain = "获得金币:",
            .set = kBag,
            .shows = "see \"暂无物品\""},
        Row{.request = "equip.sellEnchStone",
            .reply = "equip.onSellEnchStone",
            .way = "tap iconBagBtn\ntap chushou\npass 1\ntap \"附魔石\"",
            .tap = "tap quanxuan\ntap chushoulan.anniu",
            .again = "tap chushoulan.anniu",
            .leave = kClose,
            .gain = "获得金币:",
            .set = kBag,
            .shows = "see \"暂无物品\""},
        Row{.request = "equip.DegreeUp",
            .reply = "equip.OnDegreeUp",
            .way = "tap buildings.Strengthen\ntap popup.anniu04\ntap card1",
            .tap = "tap \"改造\"",
            .state = "midgame",
            .leave = kClose,
            .gain = "改造成功",
            .set = kSmithy,
            .shows = "see \"没有可用于改造的装备\""},
        Row{"equip.EquipEnchanting", "equip.OnEquipEnchanting", kSmithy + "window enchant\ntap card1",
            "tap manor_blacksmith_fumo.anniu01", "midgame", kLostNotice, "pass 1"},
        Row{"equip.UpgradeEquip", "system.Success", kSmithy + "tap buildings.Strengthen\ntap popup.anniu02",
            "tap qianghua.anniu", "midgame"},
        Row{"skill.Upgrade", "system.Success",
            "server set role.military_exploit=3100 manor.training.level=3\npass 0.1\ntap iconRoleBtn\n"
            "tap \"技能训练\"\ntap skill2",
            "tap manor_camp.anniu01", "midgame"},
        Row{"manor.ProductMagic", "",
            "drag 600 170 200 170 0.2\npass 1\ndrag 600 170 350 170 0.2\npass 1\ntap "
            "buildings.DamnFactory\ntap popup.pushbutton1",
            "tap subpane5.button2", "veteran"},
        Row{"manor.Upgrade", "system.Success",
            "server set manor.town.level=8\ntap buildings.GoldMiner\ntap subpane1.cangku",
            "tap manor_common.textbutton1", "veteran", kLostNotice,
            "tap subpane1.cangku\ntap manor_common.textbutton1"},
        Row{.request = "mercenary.upStar",
            .reply = "mercenary.onUpStar",
            .way = "window mercenary-star-up\ntap manor_advanced_role.button1\ntap \"铁锅老樊\"\n"
                   "tap \"确定\"\npass 0.6",
            .tap = "tap \"升星\"",
            .state = "midgame",
            .leave = kClose,
            .gain = "升星成功",
            .set = "server set manor.advance_institute.level=3",
            .shows = "see \"644/1473\"",
            .isOnce = true},
        Row{.request = "manor.SpiritUnlock",
            .reply = "manor.OnSpiritUnlock",
            .way = "tap buildings.Elves\ntap popup.pushbutton1",
            .tap = "tap jingling3.jiesuo",
            .leave = kClose,
            .gain = "已解锁",
            .set = "drag 600 170 200 170 0.2\npass 1\ndrag 600 170 350 170 0.2\npass 1",
            .shows = "not jingling3.jiesuo",
            .isOnce = true},
        Row{.request = "copy.hangUp",
            .reply = "copy.onHangUp",
            .way = "tap iconTranscriptBtn\ntap copy1002\npass 0.5\ntap zipane.guaji",
            .tap = "tap guaji.guaji\npass 3.1",
            .again = "pass 1",
            .leave = "tap exitBtn",
            .gain = "获得经验",
            .isOnce = true},
        Row{.request = "copy.costResetHangUpTimes",
            .reply = "copy.onCostResetHangUpTimes",
            .way = "tap iconTranscriptBtn\ntap copy1002\npass 0.5\ntap zipane.guaji\ntap guaji.guaji\n"
                   "wait \"获得经验\"\ntap anniu01\ntap copy1002\npass 0.5\ntap zipane.guaji",
            .tap = "tap textbutton1",
            .again = "pass 1",
            .leave = "tap exitBtn",
            .gain = "扫荡无需冷却",
            .isOnce = true},
        Row{.request = "copy.GetStarReward",
            .reply = "copy.onGetStarReward",
            .way = "tap iconTranscriptBtn\ntap starbox1.baoxiang",
            .tap = "tap tiaojian01.anniu01",
            .leave = kClose + "\ntap exitBtn",
            .gain = "钻石 +20",
            .shows = "see tiaojian01.m_commonSprite0"},
        Row{.request = "mail.GetReward",
            .reply = "mail.OnOperateMail",
            .way = "tap iconMailBtn\ntap \"邮件\"\ntap \"维护补偿\"\npass 0.5",
            .tap = "tap \"领取\"",
            .again = "tap \"维护补偿\"\ntap \"领取\"",
            .leave = kClose,
            .gain = "领取成功",
            .shows = "not \"维护补偿\"",
            .isOnce = true},
        Row{.request = "activity.AcceptSeqReward",
            .reply = "activity.OnAcceptSeqReward",
            .way = "tap seven_activity",
            .tap = "tap tier1.anniu",
            .notice = kNoData,
            .again = "pass 1"},
        Row{"activity.AcceptLimitReward", "activity.OnAcceptLimitReward",
            "server set role.vip.level=7\nwait viplibao\ntap limit_activity", "tap anniu01", "veteran",
            kNoData},
        Row{"activity.AcceptPaymentAccum", "activity.OnAcceptPaymentAccum", kWeek + "tap \"累计充值\"",
            "tap tier1.anniu", "veteran", "没有回包"},
        Row{"activity.AcceptCostAccum", "activity.OnAcceptCostAccum", kWeek + "tap \"累计消费\"",
            "tap tier1.anniu", "veteran", "服务器没有回包"},
        Row{"activity.AcceptOnlineReward", "activity.OnAcceptOnlineReward",
            "server set state.OnlineReward online=288\nstart\nlogin\nwait online_time\ngone online_time 13",
            "tap online_reward", "veteran", "服务器没有回包"},
        Row{"viscosity.AcceptCardReward", "viscosity.OnAcceptCardReward",
            "server set state.MonthCard id=1 ends=99999\ntap huodong\ntap \"月卡\"\npass 0.2",
            "tap yueka.anniu"},
        Row{"recharge.AcceptFirstChargeGift", "recharge.OnAcceptFirstChargeGift",
            "server set state.Recharges {\"bought\": [3]}\nstart\nlogin\ntap shouchong", "tap \"领取\"",
            "veteran", "已领取"},
        Row{"task.GiveUpTask", "task.OnGiveUpTask", "tap iconTaskbtn", "tap \"放弃\"\ntap \"确定\""},
        Row{"gift.Active", "gift.OnActive", "tap huodong\ntap \"激活码\"\ntap jihuoma.code\ntype \"WELCOME\"",
            "tap jihuoma.anniu"}));

using Orders = Played;

// The counterpart of the tests against double orders: what holds back a second tap must not hold
// back another product. Four different ones are ordered without a pause, and with each of the
// three lags all four must arrive.
TEST_F(Orders, OfDifferentThingsAllCountHoweverSlowTheLineIs) {
  for (const std::string lag : {"0.1", "0.4", "1"}) {
    // The server is fresh for each lag, so the four requests belong to one round. The script is
    // cut in two to put the lag in. The 3 seconds at the end outlast the longest lag of 1.
    play(R"(
        server fresh
        start
        login 1003 veteran
        server set {"role": {"magics": [{"id": 101, "count": 1}, {"id": 102, "count": 1}, {"id": 103, "count": 1}, {"id": 104, "count": 1}]}}
        server set manor.magic_factory.level=4
        drag 600 170 200 170 0.2
        pass 1
        drag 600 170 350 170 0.2
        pass 1
        tap buildings.DamnFactory
        tap popup.pushbutton1
        pass 1
        server slow reply )" +
         lag + R"( always
        tap subpane5.button2
        tap subpane6.button2
        tap subpane7.button2
        tap subpane8.button2
        pass 3
        server got 4 manor.ProductMagic
        same)");
  }
}

// The next rival, copy or revenge is what he has chosen last, whatever consent comes late.
TEST_F(Orders, ThatAreGrantedLateBeginNothingElse) {
  // The first consent is due after 13 seconds, about 2 after the second rival has been chosen, and
  // must not open the first fight. With the copies he waits 4 seconds instead, to 15 in all, and
  // no joystick may have appeared before he starts the second himself. In the table of Starts 5
  // energy are just enough for copy1002, so 9 would not pay for two at that price.
  play(R"(
      start
      login 1003 veteran
      server set role.arena_rank=49
      tap iconArenaBtn
      wait "今日挑战次数:10"
      server slow arena.onStartChallenge 13
      tap paiming04.tiaozhan
      pass 11
      tap paiming01.tiaozhan
      wait "小满" 20
      server got 2 arena.startChallenge

      # The energy of a copy that has not begun comes back with the next one.
      start
      login
      server set role.energy=9
      tap iconTranscriptBtn
      tap copy1002
      server slow copy.onStart 13
      tap zhandou
      pass 11
      tap closeButton
      tap copy1001
      pass 4
      not joystick
      tap zhandou
      wait joystick
      same)");
}

// In the first scene the result takes 8 seconds and he has left by then, so the loss must still be
// told within 10. In the second he is made weak, without equipment or mercenaries, so that he
// falls soon. He asks to be revived, waits 11 of the 16 seconds and leaves. The price must then be
// told within 10 more, that is by 21.
TEST_F(Orders, OfABattleAreToldToWhoHasLeftIt) {
  play(R"(
      start
      login 1003 veteran
      tap iconPlunderBtn
      tap "寻找对手"
      tap plunderBeginBtn
      wait magic101
      pass 4.1
      tap raid.exitBtn
      server slow plunder.onOver 8
      tap "确定"
      tap plunder_promptresult.textbutton1
      wait "掠夺积分-" 10
      server got 1 plunder.over

      start
      login
      server set {"role": {"mercenary_first_id": 0, "mercenary_second_id": 0, "hero": {"level": 1, "equips": []}}}
      server set copy.onGetList last_copy=1140
      tap iconTranscriptBtn
      tap copy1140
      tap zhandou
      fight fhanniu
      server slow copy.onRelive 16
      tap fhanniu
      pass 11
      tap tuichu
      wait "复活花费了20钻石" 10
      server got 1 copy.relive)");
}

// Of copies, rivals and the like the last one counts, also when it is the first one again.
TEST_F(Orders, ThatReplaceOneAnotherBeginTheLastOne) {
  // Orders go out at about 0, 11 and 22 seconds. The first reply comes at 32, or at 27 in the
  // arena, when the third order is already waiting. That one has the same target as the first, so
  // comparing targets alone can't tell an old consent from the current one. The three requests all
  // have to reach the server.
  play(R"(
      start
      login 1003 veteran
      tap iconTranscriptBtn
      tap copy1002
      server slow copy.onStart 32
      tap zhandou
      pass 11
      tap closeButton
      tap copy1004
      tap zhandou
      pass 11
      tap closeButton
      tap copy1002
      tap zhandou
      wait joystick 20
      server got 3 copy.start
      same

      start
      login
      server set role.arena_rank=49
      tap iconArenaBtn
      wait "今日挑战次数:10"
      server slow arena.onStartChallenge 27
      tap paiming04.tiaozhan
      pass 11
      tap paiming01.tiaozhan
      pass 11
      tap paiming04.tiaozhan
      wait countdown 20
      server got 3 arena.startChallenge)");
}

TEST_F(Orders, ForARivalAreNotRepeatedByThemselves) {
  // The second tap on the next rival falls at 13 seconds, one before the reply to the first is
  // due. At 16 the reply is in, and the begin button has to be usable again.
  play(R"(
      start
      login 1003 veteran
      tap iconPlunderBtn
      tap "寻找对手"
      wait plunderBeginBtn
      server got 1 plunder.match
      server slow plunder.onMatch 14
      tap plunderNextBtn
      pass 13
      tap plunderNextBtn
      pass 3
      enabled plunderBeginBtn
      server got 1 plunder.match)");
}

// A refusal without an operation code may concern anything.
TEST_F(Orders, SurviveTheRefusalOfSomethingElse) {
  // In the first scene the refusal comes after 1 second, while the start is still under way for 2
  // more. The battle must begin all the same, from a single request. In the second scene the
  // refusal answers the request itself. The notice of a broken connection is looked for at 3 and
  // again at 7 seconds, as a wait that went on would bring it up late.
  play(R"(
      start
      login 1003 veteran
      tap iconTranscriptBtn
      tap copy1002
      server hurry system.Error always
      server slow copy.onStart 3
      tap zhandou
      pass 1
      server say system.Error retcode=30
      wait joystick 10
      server got 1 copy.start

      # It ends the wait of the request that it does concern.
      start
      login
      tap iconMailBtn
      tap "邮件"
      tap "维护补偿"
      server refuse mail.GetReward 30
      tap "领取"
      pass 3
      not "网络中断，请重试"
      pass 4
      not "网络中断，请重试")");
}

TEST_F(Orders, AreNotRepeatedByTheSecondTapOfADoubleTap) {
  // The loop below takes the fields apart by position, so their order here must match its names.
  const struct {
    std::string request, way, button;
  } cases[] = {
      {"equip.UpgradeGem",
       "server set manor.town.silver=400000\ntap buildings.Strengthen\ntap popup.anniu03\n"
       "tap baoshi01.anniu01\npass 2",
       "baoshi01.anniu01"},
      {"pump.reset_partner",
       "server set manor.element_repository.store=5000\ndrag 650 170 450 170 1\npass 1\n"
       "tap buildings.HeroAltar\nwait \"免费刷新\"\npass 1",
       "zipane01.anniu01"},
  };
  for (const auto& [request, way, button] : cases) {
    // The second touch comes 0.1 seconds after the first, as in a double tap. Two seconds go by
    // before the count, so that a request sent late would be in it.
    play("server fresh\nstart\nlogin 1003 veteran\n" + way + "\ntap " + button + "\npass 0.1\ntouch " +
         button + "\npass 2\nserver got 1 " + request + "\ntap " + button + "\npass 1\nserver got 1 " +
         request);
  }
}

// Unlike a Row this has no notice and no window to close: success is the element in `shows`. An
// empty purse leaves the player as the veteran state has him.
struct Start {
  std::string request, reply;
  std::string way, tap;
  std::string shows;  // an element of the screen that it leads to
  std::string purse;  // just enough for one
};

void PrintTo(const Start& start, std::ostream* out) { *out << start.request; }

// What is paid for and has not begun can be asked for again.
struct Starts : Played, testing::WithParamInterface<Start> {
  const Start& row = GetParam();

  // The purse is set before the way, so the window opens with it. It is set here and nowhere else,
  // which the tests rely on.
  void begin() { play("server fresh\nstart\nlogin 1003 veteran\n" + row.purse + "\n" + row.way); }
};

TEST_P(Starts, BeginOnceHoweverLateTheReplyIs) {
  begin();
  // The second tap falls at 11 seconds and the server is mended at 12, before the first reply is
  // due at 16. Another second after the element has appeared shows that it stays, whatever reply
  // comes in later.
  play("server slow reply 16 always\n" + row.tap + "\npass 11\n" + row.tap + "\npass 1\nserver mend\nwait " +
       row.shows + " 30\npass 1\nsee " + row.shows);
}

TEST_P(Starts, ArePaidOnceAlsoAfterANewLogin) {
  // Diamonds, energy and jewels in one vector, so a single comparison covers whatever the start
  // costs.
  const auto purse = [] {
    const auto& hero = roleModel->GetCurrentRole();
    return std::vector<std::int64_t>{hero.gold, hero.energy, manorModel->allJewel()};
  };
  // Either he waits in the same window, 4 + 8 = 12 seconds and so longer than the 11 of a lost
  // reply, or he starts and logs in anew.
  for (const std::string between : {"pass 8\n", "server close\nstart\nlogin\n"}) {
    begin();
    play("server drop " + row.reply + "\n" + row.tap + "\npass 4");
    // Taken after the first order, whose reply is lost. The second order may begin the battle but
    // must leave these amounts as they are.
    const auto paid = purse();
    play(between);
    // After a new login the window is gone and the way has to be gone again. The purse isn't set
    // again, as that would hide a second payment.
    if (between.starts_with("server")) play(row.way);
    play(row.tap + "\nwait " + row.shows + " 20\nsame");
    // An expectation rather than an assertion, so the other case still runs; the text added tells
    // which one failed.
    EXPECT_EQ(purse(), paid) << between;
  }
}

// A new row needs a purse that can't pay twice, as the one with 5 energy for copy.start; with more
// in it the first test would not notice a second payment. The last two rows leave it empty and
// rest on the comparison of amounts.
INSTANTIATE_TEST_SUITE_P(
    Replies, Starts,
    testing::Values(Start{"plunder.match", "plunder.onMatch", "tap iconPlunderBtn", "tap \"寻找对手\"",
                          "plunderBeginBtn",
                          "server set state.Plunder tokens=3\nserver set manor.town.jewel=13000 "
                          "manor.jewel_repository.store=0"},
                    Start{"plunder.revenge", "plunder.onRevenge",
                          "tap iconMailBtn\nwait \"月下独酌\"\ndrag 400 100 400 400 0.5\npass 1",
                          "tap row3.anniu02", "plunderBeginBtn", "server set state.Plunder tokens=3"},
                    Start{"copy.start", "copy.onStart", "tap iconTranscriptBtn\ntap copy1002", "tap zhandou",
                          "joystick", "server set role.energy=5"},
                    Start{"copy.ReqRandomCopyId", "copy.OnReqRandomCopyId",
                          "tap iconTranscriptBtn\nwait \"3/3\"", "tap tansuo", "joystick"},
                    Start{"arena.startChallenge", "arena.onStartChallenge",
                          "server set role.arena_rank=49\ntap iconArenaBtn\nwait \"今日挑战次数:10\"",
                          "tap paiming04.tiaozhan", "countdown"}));

}  // namespace
