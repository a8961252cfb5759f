// Where the regular player fights.
#include <algorithm>

#include "data/chapter.h"
#include "data/copy.h"
#include "data/copy_box.h"
#include "eyes.h"
#include "modules/fuben/fuben_m.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/juese/juese_m.h"
#include "modules/juexing/juexing_m.h"
#include "modules/shijieditu/shijieditu_m.h"
#include "modules/yongbing/yongbing_m.h"
#include "regular.h"
#include "ways.h"

namespace {

// Plays the regular player's battles. Most activities open the map, pick a copy from the models,
// open its window with openCopy() and then either fight it or sweep it. fightCopy() sends the team
// out, and playOut() taps through whatever comes until the map is back. A defeat leaves the hero's
// power in lostWith_, which dares() reads to keep him away from that copy until he is stronger.
// Activities return early on any screen, since visit() goes home before the next one.
const Vo_Juese_Class& hero() { return roleModel->GetCurrentRole(); }

// False when the next awakening needs only shards that this copy does not drop.
bool helpsAwakening(const data::CopyRow& copy) {
  const Vo_Juexing_Class giant = giantModel->known();
  const auto asked = giant.GetCurrentConditions();
  const bool lacksShards = !giant.IsTop() && !giant.EnoughMaterial() &&
                           std::ranges::all_of(asked, &Vo_Juexing_Class::Condition::achieve);
  // The stage is read only when shards are lacking, and so not for a giant that has reached the
  // top. While another condition is open, any copy will do.
  return !lacksShards || data::chapter().find(copy.chapter_id)->shard == giant.stage()->material.id;
}

}  // namespace

void Regular::openMap() {
  tap("iconTranscriptBtn");
  await([] { return sees("tansuo"); });
  // A notice may appear a moment after the map does, so he waits before he looks for some to tap
  // away.
  pass(0.5);
  while (tapIfFree("guide_kaiqi")) pass(0.5);
}

// Turns the map to the copy's page, and opens its window.
bool Regular::openCopy(int copy) {
  // The thousands tell the view: 1005 / 1000 is 1 and lies in the normal one, 2003 / 1000 is 2 and
  // lies in the elite one.
  const char* view = copy / 1000 == 1 ? "toNormal" : "toElite";
  if (tapIfFree(view)) pass(0.2);
  const int page = WorldmapModel::GetScreenOfCopyId(copy).value_or(1);
  for (int tries = 12; tries > 0 && !sees("title" + std::to_string(page)); --tries) {
    bool isFurtherOn = false;
    // The visible title gives the direction. For page 4 with title2 in sight the copy lies further
    // right; for page 2 with title5 in sight no earlier title is found, so he turns left.
    for (int earlier = 1; earlier < page; ++earlier)
      isFurtherOn = isFurtherOn || sees("title" + std::to_string(earlier));
    if (!tapIfFree(isFurtherOn ? "rightBtn" : "leftBtn")) break;
    pass(0.3);
  }
  const std::string icon = "copy" + std::to_string(copy);
  // This decides whether the copy was reached, also when the turning above stopped early.
  if (!await([&] { return canTap(icon); }, 4)) return false;
  const auto isShown = [] { return sees("guankaicon"); };
  do {
    tap(icon);  // in vain while the copy is being unlocked
  } while (!await(isShown, 2));
  return true;
}

// The strongest mercenary that is free comes along.
void Regular::chooseTeam() {
  const auto strongest = mercenaryModel->GetMaxPower();
  const auto* best = mercenaryModel->GetMercenaryDataById(strongest.uid);
  if (!best || best->status != CARD_FREE || !canTap("deploy.slot1") || sees("deploy.slot1.suo")) return;
  if (sees("deploy.slot1.roleicon")) {
    // An occupied slot takes two taps: the first empties it, and only then does the second one
    // lead to the choice of a card.
    tap("deploy.slot1");  // whoever stands there leaves
    await([] { return !sees("deploy.slot1.roleicon"); }, 2);
  }
  tap("deploy.slot1");
  pickCard(strongest.uid);
  did("new mercenary");
}

// Not the same copy again before he is stronger.
bool Regular::dares(int copy) const {
  constexpr double kStrongerBy = 1.02;
  const auto lost = lostWith_.find(copy);
  // After a defeat with power 1000 he tries again from 1020 on. A win does not remove the entry; a
  // further defeat overwrites it.
  return lost == lostWith_.end() || hero().power >= lost->second * kStrongerBy;
}

bool Regular::fightCopy(int copy) {
  const bool isLimited = data::copy_config().find(copy)->copy_type != data::kNormalCopy;
  if (isLimited && copyModel->GetChallengeTimes() <= 0) return false;  // none is left today
  // False without a battle leaves lostWith_ alone, so the copy is not taken for a lost one;
  // callers simply stop.
  if (hero().energy < CopyModel::GetEachEnergy(copy)) return false;
  // The team must be chosen first, as the slots belong to the window that the next tap leaves.
  chooseTeam();
  tap("zhandou");
  // playOut() takes a free "tansuo" for the end of the battle. Entered while the map is still
  // there, it would report a win at once.
  await([] { return !Eyes::findElement("tansuo"); });
  const bool won = playOut();
  did(won ? "win" : "lose");
  if (!won) lostWith_[copy] = hero().power;
  return won;
}

bool Regular::playOut() {
  // A win is assumed; only the screen of a defeat or the message that time is up changes that.
  bool won = true;
  for (int glances = 600; glances > 0; --glances) {
    if (canTap("joystick.attack")) {
      // Returns as soon as the attack button is covered or gone, and the next glances deal with
      // what has appeared.
      play_("fight");
    } else if (sees("fhanniu") && canTap("tuichu")) {
      won = false;
      tap("tuichu");
    } else if (reads("时间已到")) {
      won = false;
      tapText("确定");
    } else if (canTap("tansuo")) {
      pass(1);
      while (tapIfFree("guide_kaiqi")) pass(0.5);
      return won;
    } else {
      // The chain stops at the first tap that succeeds, so at most one thing is tapped per glance.
      std::ranges::any_of(kObviousWays, [this](const char* way) { return tapIfFree(way); }) ||
          tapIfFree("guide_kaiqi") || tapIfFree("textbutton1");
    }
    pass(0.4);
  }
  tap("tansuo");  // fails, and says what is in the way
  return false;
}

// The next copies of the main route, until one is lost.
void Regular::advance() {
  openMap();
  for (int tries = 12; tries > 0; --tries) {
    // Read again in each round, because a win moves the record on.
    const int next = copyModel->GetRecordLevel() + 1;
    if (!dares(next) || hero().energy < CopyModel::GetEachEnergy(next) || !openCopy(next)) return;
    if (!fightCopy(next)) return;
  }
}

// What can be won only a few times a day: the newest copies of each kind, by battle until they have all
// stars.
void Regular::playSpecials() {
  constexpr struct {
    int kind;
    int function, aVisit;
  } kKinds[] = {{data::kRewardCopy, kRewardFunction, 2},
                {data::kDevilCopy, kDevilFunction, 1},
                {data::kEliteCopy, kEliteFunction, 3}};
  for (const auto& [kind, function, aVisit] : kKinds) {
    if (!funcModel->GetFuncSwitch(function)) continue;
    goHome();
    openMap();
    int fights = 0;
    const auto& copies = data::copy_config().rows();
    // From the end of the table backwards, which puts the newest copies first.
    for (auto copy = copies.rbegin(); copy != copies.rend() && fights < aVisit; ++copy) {
      if (copy->copy_type != kind || hero().energy < copy->energy_cost) continue;
      if (!copyModel->IsCopyOpen(copy->pre_id) || !dares(copy->id)) continue;
      if (kind == data::kEliteCopy && !helpsAwakening(*copy)) continue;
      // Break and not continue: a window that does not open, or no attempts left, ends this kind
      // for the visit.
      if (!openCopy(copy->id) || !canTap("zhandou") || copyModel->GetChallengeTimes() <= 0) break;
      ++fights;
      // A copy with three stars is swept, and "|| true" ends the kind whether or not the sweep
      // worked. Otherwise a defeat ends it, and a win goes on to the next older copy.
      if (copyModel->GetCopyStar(copy->id) == 3 ? sweepHere(5) || true : !fightCopy(copy->id)) break;
    }
  }
  tapIfFree("closeButton");
  tapIfFree("toNormal");
}

void Regular::explore() {
  openMap();
  if (hero().level < 15) return;
  tap("tansuo");
  if (!await([] { return canTap("joystick.attack"); }, 8)) return;
  playOut();
  did("explore");
}

// The newest copy that he can win and that drops the kind of equipment of which he wears the poorest piece.
int Regular::huntingGround() const {
  constexpr int kAllKinds = 6;  // so many copies in a row drop every kind
  // Judged by quality, not level. He must be wearing at least one piece, since its id is read
  // below.
  const auto poorest =
      std::ranges::min_element(hero().equips, {}, [](const auto& entry) { return entry.second.quality; });
  int newest = copyModel->GetRecordLevel();
  while (!dares(newest)) --newest;
  // With 1010 as the newest he looks at 1010 down to 1005, newest first. If none of them drops the
  // wanted piece, he goes to the newest.
  for (int copy = newest; copy > newest - kAllKinds && copy > kFirstCopy; --copy) {
    const auto isWanted = [&](const data::Reward& card) {
      return card.type == "equip" && card.forHero(hero().id).id == poorest->second.id;
    };
    const data::CopyBoxRow* box = data::copy_box().find(data::copy_config().find(copy)->reward_free);
    if (dares(copy) && box && std::ranges::any_of(box->normalCards, isWanted)) return copy;
  }
  return newest;
}

void Regular::sweep() {
  if (!funcModel->GetFuncSwitch(kSweepFunction) || hero().energy < 5) return;
  openMap();
  if (openCopy(huntingGround())) sweepHere(5);
}

// With energy to spare he plays for equipment and exploit.
void Regular::repeat() {
  // He fights only while he has more than 60 energy, so with exactly 60 he stops, and a defeat
  // ends it too.
  constexpr int kADay = 6, kReserve = 60;
  const int copy = huntingGround();
  openMap();
  for (int fights = 0; fights < kADay && hero().energy > kReserve; ++fights)
    if (!openCopy(copy) || !fightCopy(copy)) return;
}

// The copy whose window is open, at most so often.
bool Regular::sweepHere(int times) {
  pass(0.3);
  if (!tapIfFree("zipane.guaji") || !await([] { return canTap("guaji.guaji"); }, 2)) return false;
  while (numberIn("shuzi01") > times) tap("anniu01");
  // Read again, because the count may have been below the limit from the start; the diary gets the
  // number really played. An unreadable count is 0 and ends the loop above.
  times = numberIn("shuzi01");
  tap("guaji.guaji");
  // The button "anniu01" was there already when the count was set, so it takes "jingyan" as well
  // to know that the result has come.
  if (!await([] { return canTap("anniu01") && sees("jingyan"); }, 60)) return false;
  tap("anniu01");
  pass(0.5);
  did("sweep", times);
  return true;
}

void Regular::takeStarRewards() {
  if (!funcModel->GetFuncSwitch(kStarRewardFunction)) return;
  openMap();
  for (int chapter = 1; chapter <= WorldmapModel::GetMapPages(); ++chapter) {
    const std::string box = "starbox" + std::to_string(chapter);
    if (!sees(box)) {
      while (tapIfFree("leftBtn")) pass(0.3);
      // Pages are counted from the leftmost: for chapter 3 he goes all the way back and then two
      // pages to the right.
      for (int page = 1; page < chapter && tapIfFree("rightBtn"); ++page) pass(0.3);
    }
    // A box that can't be reached even so ends the round, while one without "guang" is only
    // skipped.
    if (!sees(box)) return;
    if (!sees(box + ".guang")) continue;
    tap(box + ".baoxiang");
    pass(0.5);
    for (const char* tier : {"tiaojian01", "tiaojian02", "tiaojian03"}) {
      if (!sees(std::string(tier) + ".m_commonSprite1")) continue;
      tap(std::string(tier) + ".anniu01");
      pass(0.5);
      did("star reward");
    }
    tap("closeButton");
  }
}

void Regular::raid() {
  if (!tapIfFree("iconPlunderBtn")) return;
  if (!await([] { return reads("寻找对手"); }, 2)) return;
  tapText("寻找对手");
  if (!await([] { return canTap("plunderBeginBtn"); }, 6)) return;
  tap("plunderBeginBtn");
  if (!await([] { return canTap("joystick.attack"); }, 15)) return;
  pass(4);
  play_("fight plunder_promptresult");
  // pass() has last counted the coins before the fight, so the loot shows up in the next pass; the
  // difference is what the raid brought.
  const int earned = deeds_["coins earned"];
  pass(2);
  did("coins raided", deeds_["coins earned"] - earned);
  did(sees("plunder_promptresult.m_commonSprite7") ? "raid won" : "raid lost");
  tap("plunder_promptresult.textbutton1");
  pass(2);
}

void Regular::challenge() {
  if (!tapIfFree("iconArenaBtn") || !await([] { return canTap("paiming01.tiaozhan"); })) return;
  pass(0.5);
  // He may head the list himself, and then he challenges the second.
  const bool isHimself = Eyes::read(*Eyes::findElement("paiming01.wenzi01")) == hero().nick;
  tap(isHimself ? "paiming02.tiaozhan" : "paiming01.tiaozhan");
  if (!await([] { return sees("countdown"); }, 5)) return;
  // Nothing is steered here; he only waits, for up to 240 seconds, until the result is shown.
  await([] { return sees("daojishi"); }, 240);
  did("arena");
  await([] { return canTap("fanhui"); }, 10);
}
