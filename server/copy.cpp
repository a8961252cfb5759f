// Which copies a player has won, and the start of the next.
#include "copy.h"
#include "config/rules.h"

#include <algorithm>

#include "allowance.h"
#include "config/status.h"
#include "copyrules.h"
#include "data/copy_box.h"
#include "data/random_copy.h"
#include "engine/clock.h"
#include "func.h"
#include "game.h"
#include "money.h"
#include "weighted.h"

namespace {

constexpr int kRewardCooldown = 300;  // seconds

// Progress is stored as the reply message itself, so list() only has to copy it and add the
// cooldown to the copy.
auto& listOf(Player& player) { return player.get<pb::copy::onGetList>(); }

// A kind that isn't in the map counts as locked. That includes normal copies, for which
// reachedCopy() doesn't ask.
bool isUnlocked(Player& player, int kind) {
  static const std::map<int, int> functions{{data::kEliteCopy, kEliteFunction},
                                            {data::kDevilCopy, kDevilFunction},
                                            {data::kRewardCopy, kRewardFunction}};
  return functions.contains(kind) && isOpen(player, functions.at(kind));
}

int rewardCooldown(Player& player) {
  return secondsUntil(player.get<pb::state::Copies>().reward_ready_at(), kRewardCooldown);
}

// Keeps the best win, without merging conditions: after {1, 2}, a win with {1, 3} changes only the
// last copy, while {1, 2, 3} replaces stars and conditions. A win that meets no condition leaves
// no entry, so the copy still counts as not won.
void recordWin(Player& player, int id, const std::set<int>& conditions) {
  listOf(player).set_last_copy(id);
  if (std::ssize(conditions) <= starsOf(player, id)) return;

  auto& copies = *listOf(player).mutable_copylist();
  const auto known = std::ranges::find(copies, id, &pb::copy::onGetList::Copy::copy_id);
  auto& entry = known == copies.end() ? *copies.Add() : *known;
  entry.set_copy_id(id);
  entry.set_star(static_cast<int>(conditions.size()));

  std::string joined;
  for (const int condition : conditions) joined += (joined.empty() ? "" : ",") + std::to_string(condition);
  (*player.get<pb::state::Copies>().mutable_conditions())[id] = joined;
}

// No card of the box comes twice in one run.
void drawCards(Player& player, std::vector<data::Reward> box, int count,
               google::protobuf::RepeatedPtrField<pb::Reward>& drawn) {
  // The box is a copy, so erasing cards leaves the table alone. If it holds fewer cards than
  // count, all of them are drawn.
  for (int i = 0; i < count && !box.empty(); ++i) {
    const auto card = box.begin() + static_cast<int>(pickIndex(box, &data::Reward::rate));
    give(player, *card);
    *drawn.Add() = toWire(card->forHero(player.role().hero().id()));
    box.erase(card);
  }
}

// Sometimes a door to one of the chapter's random copies. There is none when the player is in a copy for the
// first time.
int rollMystery(Player& player, const data::CopyRow& copy) {
  // copy_rand is a percentage: with 25, a roll of 0.10 gives 10 and goes on, while 0.25 gives 25
  // and ends without a door.
  if (copy.map.size() < 2 || starsOf(player, copy.id) == 0 || (*chance)() * 100 >= copy.copy_rand) return 0;
  std::vector<int> ids;
  for (const auto& row : data::rand_copy_base())
    if (row.chapter_id == copy.chapter_id) ids.push_back(row.id);
  return ids.empty() ? 0 : pickAny(ids);
}

pb::copy::onGetList list(Player& player, const pb::copy::getList&) {
  pb::copy::onGetList reply = listOf(player);
  reply.set_reward_cd_time(rewardCooldown(player));
  return reply;
}

pb::copy::onSelect selectCopy(Player& player, const pb::copy::select& request) {
  const data::CopyRow& copy = copy::reachedCopy(player, request.copy_id());
  auto& state = player.get<pb::state::Copies>();
  pb::copy::onSelect reply;
  reply.set_challenge_times(copy::challengesLeft(player, copy.copy_type));
  // Reads the count directly, which is right only because challengesLeft() above has just renewed
  // the purchases of this kind for the day.
  reply.set_buy_challenge_times((*state.mutable_purchases())[copy.copy_type].used());
  reply.set_hang_up_times(copy::sweepsLeft(player));
  reply.set_cd_time(copy::sweepCooldown(player));
  reply.set_reward_cd_time(rewardCooldown(player));
  if (state.conditions().contains(copy.id)) reply.set_difficult(state.conditions().at(copy.id));
  return reply;
}

// Tells a run that is under way or over from one that was only paid for. A cleared run counts as
// not fought.
bool hasFought(const pb::state::CopyRun& run) { return run.has_fighting_since() || run.has_fought(); }

// What a run brings is rolled at its start.
void beginRun(Player& player, const data::CopyRow& copy) {
  // The refund comes before the payment, so it can help to pay: with 3 energy left and an unused
  // run worth 5, a copy that costs 6 can be started and leaves 2.
  copy::giveBackUnusedRun(player);
  pay(player, "energy", copy.energy_cost);
  listOf(player).set_last_copy(copy.id);

  // The first win of a copy always brings a special card.
  const bool isNew =
      starsOf(player, copy.id) == 0 && copy.copy_type != data::kRewardCopy && !copy.specialCardCnt.empty();
  // Replacing the whole run also removes the marks of the old fight, so hasFought() is false until
  // the new one begins.
  auto& run = player.get<pb::state::CopyRun>() = {};
  run.set_copy_id(copy.id);
  // Only the numbers of cards are settled here; addRun() draws the cards themselves after the win.
  run.set_normal_cards(copy::rollCardCount(copy.normalCardCnt));
  run.set_special_cards(copy::rollCardCount(copy.specialCardCnt));
  if (isNew && run.special_cards() == 0) run.set_special_cards(1);
  run.set_mystery_id(rollMystery(player, copy));
}

pb::copy::onStart start(Player& player, const pb::copy::start& request) {
  const data::CopyRow& copy = copy::reachedCopy(player, request.copy_id());
  // Only checks; the challenge is used up by winCopy().
  copy::needChallenges(player, copy.copy_type, 1);
  // Lets a reward copy start up to one second early: 1 second left passes, 2 are refused.
  need(copy.copy_type != data::kRewardCopy || rewardCooldown(player) <= 1, status::BEFORE_TIME);

  // Who starts a copy again before its fight has begun has lost the reply, or got it late. He doesn't pay
  // twice, and whichever reply he fights by holds.
  const auto& run = player.get<pb::state::CopyRun>();
  // Starting a different copy gives back the energy of the unused one. beginRun() refills the
  // stored run in place, so the reference shows the new rolls below.
  if (run.copy_id() != copy.id || hasFought(run)) beginRun(player, copy);

  pb::copy::onStart reply;
  reply.set_can_play(true);
  reply.set_rand_copy_id(run.mystery_id());
  reply.set_normalcardcnt(run.normal_cards());
  reply.set_specialcardcnt(run.special_cards());
  return reply;
}

// The copies that named states have won: three stars in most, fewer in some.
void winForState(Player& player, const std::string& state) {
  struct Progress {
    int record, lastElite, lastDevil, last;
  };
  static const std::map<std::string, Progress> states{{"midgame", {1021, 2003, 0, 1021}},
                                                      {"veteran", {1144, 2030, 3009, 1001}}};
  static const std::set<int> kWins[] = {{1, 2, 3}, {1, 2, 3}, {1, 2, 3}, {1, 2}, {1, 2, 3}, {1, 2, 3}, {1}};
  if (!states.contains(state)) return;
  const auto [record, lastElite, lastDevil, last] = states.at(state);
  // The pattern of stars repeats every seven copies: 1004 has offset 3 and gets two stars, 1007
  // has offset 6 and gets one. In "midgame" the devil copies would run from 3001 to 0, so there
  // are none.
  for (const auto [from, to] : {std::array{kFirstCopy, record}, {2001, lastElite}, {3001, lastDevil}})
    for (int id = from; id <= to; ++id) recordWin(player, id, kWins[(id - from) % std::ssize(kWins)]);
  // Has to come last, as each recordWin() above has moved the last copy.
  listOf(player).set_last_copy(last);
}

}  // namespace

int starsOf(Player& player, int copy) {
  const auto& copies = listOf(player).copylist();
  const auto found = std::ranges::find(copies, copy, &pb::copy::onGetList::Copy::copy_id);
  return found == copies.end() ? 0 : found->star();
}

// The thousands of an id tell its kind: 1021 / 1000 is 1, a normal copy, while 2003 / 1000 is 2
// and doesn't count. Starting one below the first copy makes record + 1 the first copy for a new
// player.
int recordLevel(Player& player) {
  int record = kFirstCopy - 1;
  for (const auto& copy : listOf(player).copylist())
    if (copy.copy_id() / 1000 == data::kNormalCopy) record = std::max(record, copy.copy_id());
  return record;
}

pb::copy::onUpdateResult winCopy(Player& player, const data::CopyRow& copy, const CopyWin& win) {
  recordWin(player, copy.id, win.conditions);
  copy::useChallenges(player, copy.copy_type, 1);
  copy::Spoils spoils;
  spoils.addRun(player, copy, win.normalCards, win.specialCards);

  pb::copy::onUpdateResult result;
  result.set_copy_id(copy.id);
  result.set_copy_type(copy.copy_type);
  result.mutable_difficult()->Add(win.conditions.begin(), win.conditions.end());
  spoils.fillReply(result);
  if (copy.copy_type == data::kRewardCopy) {
    // The cooldown runs from the win, not from the start of the run.
    player.get<pb::state::Copies>().set_reward_ready_at(gameClock->seconds() + kRewardCooldown);
    result.set_reward_cd_time(kRewardCooldown);
  }
  return result;
}

// Throws a refusal unless the player may play the copy. With a record of 1021, normal copies are
// open up to 1022; the others need a pre_id of at most 1021 and their function unlocked. Rows
// without a positive chapter are treated like missing ones.
const data::CopyRow& copy::reachedCopy(Player& player, int id) {
  const data::CopyRow* copy = data::copy_config().find(id);
  need(copy && copy->chapter_id > 0, status::NOT_EXIST_SUBID);
  const int record = recordLevel(player);
  need(copy->copy_type == data::kNormalCopy ? id <= record + 1
                                            : copy->pre_id <= record && isUnlocked(player, copy->copy_type),
       status::FAIL);
  return *copy;
}

// Runs before each login and before a new run is paid for. Clearing the run makes sure that its
// energy comes back only once; a run whose fight has begun is left as it is.
void copy::giveBackUnusedRun(Player& player) {
  auto& run = player.get<pb::state::CopyRun>();
  if (hasFought(run)) return;
  if (const data::CopyRow* copy = data::copy_config().find(run.copy_id()))
    give(player, "energy", copy->energy_cost);
  run.Clear();
}

int copy::rollCardCount(const std::vector<data::CardChance>& chances) {
  return chances.empty() ? 0 : pickWeighted(chances, &data::CardChance::weight).cards;
}

// Gives the rewards at once and also adds them to the totals for the reply, so one Spoils can
// gather several runs. A copy without a box brings only experience and exploit.
void copy::Spoils::addRun(Player& player, const data::CopyRow& copy, int normal, int special) {
  give(player, "exp", copy.reward_exp);
  give(player, "military_exploit", copy.reward_point);
  exp += copy.reward_exp;
  exploit += copy.reward_point;
  const auto* box = data::copy_box().find(copy.reward_free);
  if (!box) return;
  // Marks where the cards of this run begin: if earlier runs left 2, the loop below starts at
  // index 2, and older equipment doesn't thin out this run's box.
  const int known = specialCards.size();
  // Special cards are drawn first because they decide which normal ones remain.
  drawCards(player, box->specialCards, special, specialCards);
  // The better piece of equipment alone, not the usual one beside it.
  std::vector<data::Reward> others = box->normalCards;
  for (int i = known; i < specialCards.size(); ++i) {
    if (specialCards[i].type() != "equip") continue;
    // What a card gives can depend on the hero, so both sides are compared by the id it has for
    // this one.
    std::erase_if(others, [&, hero = player.role().hero().id()](const data::Reward& card) {
      return card.type == "equip" && card.forHero(hero).id == specialCards[i].id();
    });
  }
  drawCards(player, std::move(others), normal, normalCards);
}

void serveCopy() {
  game->beforeLogin.emplace_back(copy::giveBackUnusedRun);
  game->answer<pb::copy::getList>(list);
  game->answer<pb::copy::select>(selectCopy);
  game->answer<pb::copy::start>(start);
  // Entering and leaving change nothing, as start() has already charged and filled the run.
  game->answer<pb::copy::EnterCopy>([](Player&, const Game::Message&) {});
  game->answer<pb::copy::ExitCopy>([](Player&, const Game::Message&) {});
  game->onState.emplace_back(winForState);
  copy::serveChallenges();
  copy::serveSweeps();
  copy::serveStarRewards();
}
