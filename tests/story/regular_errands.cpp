// What the regular player collects, buys and is asked to do.
#include <algorithm>
#include <cmath>

#include "config/rules.h"
#include "data/mercenary.h"
#include "data/task.h"
#include "eyes.h"
#include "modules/baoguo/interface/bagitems.h"
#include "modules/beibao/beibao_m.h"
#include "modules/fuben/fuben_m.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/jiuguan/jiuguan_m.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lingdi/shared/buildings.h"
#include "modules/meirirenwu/meirirenwu_m.h"
#include "modules/zhuangbei/zhuangbei_m.h"
#include "regular.h"

// Plays the errands of a visit through the screen: claims, small purchases, sales, draws, tavern
// cards and daily tasks. An errand gives up quietly when its way in is missing, otherwise waits
// for the window, taps, and notes with did() what came of it. What to do next is decided from the
// models or the nodes on the screen, which are read again after taps have changed them. doTasks
// stands above the others: it hands the front task to pursue, which picks the matching errand, and
// then looks at the task again.
static const Vo_Juese_Class& hero() { return roleModel->GetCurrentRole(); }

// The energy tab need not be there, so it comes last and its absence ends the method.
void Regular::takeGifts() {
  if (!tapIfFree("huodong")) return;
  await([] { return sees("card"); });
  takeCards("sign in");
  tapText("等级礼包");
  pass(0.5);
  takeCards("level gift");
  if (!reads("体力奖励")) return;
  tapText("体力奖励");
  pass(0.5);
  if (tapIfFree("tili.anniu")) did("energy gift");
}

// Those that can be claimed glow.
void Regular::takeCards(const std::string& deed) {
  // The cards are looked up anew after each claim, as the tapped one should have lost its glow.
  // The limit of 20 ends the loop if one glows on.
  for (int left = 20; left > 0; --left) {
    const auto cards = everyOne("card");
    const auto ready = std::ranges::find_if(cards, [](const auto& card) {
      const auto glow = card->find("eff");
      return glow && glow->isVisible();
    });
    if (ready == cards.end()) return;
    tapNode(**ready);
    pass(0.5);
    did(deed);
  }
}

void Regular::readMail() {
  if (!sees("iconMailTip")) return;
  tap("iconMailBtn");
  pass(0.5);
  if (reads("邮件")) tapText("邮件");
  pass(0.5);
  if (tapIfFree("mail1")) pass(0.5);
  if (reads("领取")) tapText("领取");
  // Counts the visit, whether or not there was something to claim.
  did("mail");
}

// A place is tapped again after a prop has been used, so a stack is used up before the next place
// has its turn. He moves on from a prop whose tips offer no free button, and a place without tips
// ends the row. The first place is at x = 75, the eighth at 75 + 7 * 93 = 726.
void Regular::useProps() {
  constexpr int kInRow = 8, kPitch = 93;
  if (!tapIfFree("iconBagBtn")) return;
  await([] { return reads("消耗品"); });
  tapText("消耗品");
  pass(0.5);
  for (int place = 0; place < kInRow;) {
    play_("tap " + std::to_string(75 + place * kPitch) + " 365");
    pass(0.3);
    if (!sees("xiaohaopin_tips")) return;
    if (tapIfFree("xiaohaopin_tips.anniu01")) {
      did("use prop");
    } else {
      play_("tap 20 20");
      ++place;
    }
    pass(0.5);
  }
}

// Coins for the few diamonds that the first exchanges of a day cost.
void Regular::exchange() {
  // One look at the purse is enough: four uses at 20 or less take at most 80 of the 200. The price
  // is read before each use, as it may have risen.
  constexpr int kUses = 4, kSavings = 200;
  if (hero().gold < kSavings || !tapIfFree("main_ziyuan.btnbuysilver")) return;
  if (!await([] { return sees("subpane1.spendgold"); })) return;
  for (int use = 0; use < kUses && canTap("btnbuy") && numberIn("subpane1.spendgold") <= 20; ++use) {
    tap("btnbuy");
    pass(1);
    did("alchemy");
  }
}

// Equipment that is no better than what he wears.
void Regular::sell() {
  constexpr int kRounds = 12;
  if (!tapIfFree("iconBagBtn")) return;
  await([] { return reads("装备"); });
  tapText("装备");
  pass(0.5);
  if (!tapIfFree("chushou")) return;
  pass(0.5);
  for (int round = 0; round < kRounds; ++round) {
    auto prices = everyOne("ziyuan01");
    // Labels and items are matched by index, so both must run in the same order: falling y, then
    // rising x. Rounding keeps a row together: centres (200, 300.2) and (100, 299.9) both give
    // -300, so x decides and the one at 100 comes first.
    std::ranges::sort(prices, {}, [](const auto& price) {
      const Point place = price->getScreenBox().center();
      return std::pair(std::round(-place.y), place.x);
    });
    const auto items = itemsForSale(BagTab::equipment);
    // The pieces that savingGoal may save for stay in the bag.
    const std::set<int> wanted = bestSpares();
    int count = 0;
    for (std::size_t i = 0; i < std::min(prices.size(), items.size()); ++i) {
      if (wanted.contains(items[i].id)) continue;
      tapNode(*prices[i]);
      ++count;
    }
    // Ends the sale before the sell button is tapped with nothing chosen.
    if (count == 0) return;
    tap("chushoulan.anniu");
    pass(0.3);
    if (reads("是否出售")) tapText("出售");
    pass(1);
    did("sell", count);
  }
}

// The draws that are free, and ten at once when he has saved enough.
void Regular::drawCards() {
  // Ten draws leave 200 in hand, so he needs 1100. This is checked for each box, since the first
  // may have taken the money.
  constexpr int kTenDraws = 900, kSavings = 200;
  for (const char* box : {"yongbingbx", "shenmibx"}) {
    goHome();
    if (!tapIfFree("iconShopBtn")) return;
    tap(box);
    if (!await([] { return sees("shop_card"); })) return;
    pass(0.3);
    for (int left = 12; left > 0; --left) {
      const auto free = everyOne("mianfeishengyu");
      if (free.empty()) break;
      // The label marks a free draw, but the button is its sibling, so the way leads over the
      // parent.
      tapNode(*free.front()->getParent()->find("anniu03"));
      pass(4);
      play_("tap 400 240");
      pass(0.5);
      did("free draw");
    }
    const auto tens = everyOne("anniu02");
    if (hero().gold < kTenDraws + kSavings || tens.size() < 2) continue;
    tapNode(*tens[1]);
    tapText("确定");
    if (await([] { return canTap("shop_choukajieguo.anniu02"); }, 10)) tap("shop_choukajieguo.anniu02");
    did("ten draws");
  }
}

// Essence that the cards won't need brings other guests to the tavern's table, until the last one is golden.
void Regular::inviteGuests() {
  constexpr int kForCards = 10000, kGolden = 4;
  for (int left = 40; left > 0; --left) {
    const auto* last = data::mercenary_all_base().find(pumpModel->partnerOf(tavern::kStages));
    // A free reset is used whatever he owns. A paid one needs more than 10000, so at exactly 10000
    // he stops and keeps the rest for flipCards.
    const bool canPay = pumpModel->getData().free_reset_times() > 0 || manorModel->allElement() > kForCards;
    if (!last || last->quality >= kGolden || !canPay || !canTap("zipane01.anniu01")) return;
    tap("zipane01.anniu01");
    did("other guests");
    pass(1);
  }
}

void Regular::flipCards() {
  if (!funcModel->GetFuncSwitch(namesOf(Manor::HeroAltar).function) || !reachBuilding("HeroAltar")) return;
  tap("buildings.HeroAltar");
  if (!await([] { return sees("pub_pub.ka01") || sees("pub_pub.kabm01"); })) return;
  inviteGuests();
  for (int left = 40; left > 0; --left) {
    if (!sees("pub_pub") || pumpModel->isFinished()) return;
    // While he is drunk the tap on a card brings the offer to sober up instead, at its own price.
    // The card itself is left for the next turn.
    const bool isDrunk = pumpModel->isDrunk();
    const int price = isDrunk ? tavern::kSoberPrice : pumpModel->getData().see_card_cost();
    if (price > manorModel->allElement()) return;
    // With cards 1 and 2 turned, pos stops at 3 and ka03 is tapped. When those before it are
    // turned, the last card is taken without a look.
    int pos = 1;
    while (pos < tavern::kCards && !pumpModel->isFaceDown(pos)) ++pos;
    tap("ka0" + std::to_string(pos));
    if (isDrunk) {
      tapText("解酒");
      pass(3);
      continue;
    }
    did("tavern card");
    pass(1);
    if (await([] { return sees("guang"); }, 1)) {
      pass(2);
      play_("tap 400 240");
      pass(1);
    }
  }
}

// The daily tasks, one after the other. A task that he cannot finish now is left for the next visit, or given
// up if it is of a kind that he does not play.
void Regular::doTasks() {
  constexpr int kPriceOfGivingUp = 5;  // energy
  // pursued is the id of the task tried last. If task 7 is in front, exchange stores 7 and returns
  // 0, so he pursues it. If 7 is still unfinished when he is back, exchange returns 7, and he
  // leaves it or gives it up.
  for (int pursued = 0;;) {
    goHome();
    if (!tapIfFree("iconTaskbtn") || !await([] { return sees("meiri_meirirenwu"); })) return;
    pass(0.5);
    if (!taskModel->currentNumber() || taskModel->GetRoleDailyTask().empty()) return;
    const DailyTask task = taskModel->GetRoleDailyTask().front();
    if (task.isDone()) {
      tapText("领取");
      pass(1);
      did("task");
    } else if (std::exchange(pursued, task.id) != task.id) {
      goHome();
      pursue(task.task_type);
    } else if (isToHisTaste(task.task_type) || hero().energy < kPriceOfGivingUp) {
      // Ends the whole round, because the same task would be in front again.
      return;
    } else {
      tapText("放弃");
      tapText("确定");
      pass(1);
      did("give up task");
    }
  }
}

// The values must equal task_type. They count up from raids = 1 to ventures = 13, so a name put in
// between would shift those after it.
enum TaskKind {
  raids = 1,
  score,
  power,
  copies,
  mines,
  combo,
  gems,
  pieces,
  stones,
  duels,
  chat,
  gifts,
  ventures
};

// doTasks asks this after one attempt. So combo and copies are tried first, while gifts falls to
// the default in pursue and is given up if he has the energy.
bool Regular::isToHisTaste(int task) { return task != gifts && task != combo && task != copies; }

// Reports nothing back: doTasks reads the task again to learn whether the effort has finished it.
void Regular::pursue(int task) {
  switch (task) {
    case raids:
    case score:
      return raid();
    case power:
      return grow();
    case copies: {
      const int copy = taskModel->GetCopyId().value_or(kFirstCopy);
      openMap();
      if (openCopy(copy)) fightCopy(copy);
      return;
    }
    case mines:
      return collectMines();
    case combo:
    case gems:
    case pieces:
    case stones:
      return repeat();
    case duels:
      return challenge();
    case chat:
      return talk();
    case ventures:
      return explore();
    default:
      return;
  }
}

void Regular::talk() {
  tap("chat_chat.open");
  pass(0.5);
  for (int line = 0; line < 3; ++line) {
    tap("editbox");
    play_("type \"大家好\"");
    tapText("发送");
    pass(1);
  }
}
