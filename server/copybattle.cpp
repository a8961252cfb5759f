// What happens between the start of a copy and its result: its clock, relives, potions and the report.
#include <algorithm>

#include "bag.h"
#include "config/codes.h"
#include "config/rules.h"
#include "config/status.h"
#include "copy.h"
#include "data/random_copy.h"
#include "engine/clock.h"
#include "formula/price.h"
#include "game.h"
#include "money.h"

namespace {

constexpr int kMysteries[] = {5011, 5012};

using Run = pb::state::CopyRun;

Run& runOf(Player& player) {
  Run& run = player.get<Run>();
  need(run.has_copy_id(), status::FAIL);
  return run;
}

// The copy that he is in, if it is the one that his client speaks of.
const data::CopyRow& currentCopy(const Run& run, int told) {
  const data::CopyRow* copy = run.copy_id() == told ? data::copy_config().find(told) : nullptr;
  need(copy, status::FAIL);
  return *copy;
}

// While the machine sleeps, the fight stands still, and so does its clock.
void stopClock(Run& run) {
  if (!run.has_fighting_since()) return;
  run.set_fought(run.fought() +
                 std::max<std::int64_t>(0, gameClock->awakeMilliseconds() - run.fighting_since()));
  run.clear_fighting_since();
}

// The time in a mystery copy does not count. The client also sends this just after it has quit.
void startSubCopy(Player& player, const pb::copy::startSubCopy& request) {
  Run& run = player.get<Run>();
  stopClock(run);
  if (run.has_copy_id() && run.copy_id() == request.copy_id())
    run.set_fighting_since(gameClock->awakeMilliseconds());
}

// The client stops the clock when the hero falls.
void overSubCopy(Player& player, const pb::copy::overSubCopy&) {
  Run& run = player.get<Run>();
  stopClock(run);
  run.clear_revived();
}

// Who asks again before the hero has fallen once more has not got the reply.
pb::copy::onRelive relive(Player& player, const pb::copy::relive&) {
  Run& run = runOf(player);
  if (run.revived()) return success<pb::copy::onRelive>();
  need(run.relives() < kRelives, status::ARRIVED_LIMIT);
  pay(player, "gold", formula::relive_fee);
  run.set_relives(run.relives() + 1);
  run.set_revived(true);
  return success<pb::copy::onRelive>();
}

pb::copy::OnUseMP usePotion(Player& player, const pb::copy::UseMP& request) {
  Run& run = runOf(player);
  const data::CopyRow& copy = currentCopy(run, request.copy_id());
  const int sub = request.sub();
  need(sub >= 1 && sub <= std::ssize(copy.map), status::NOT_EXIST_SUBID);
  need(++(*run.mutable_potions())[sub] <= data::potionLimit(copy.id, sub), status::ARRIVED_LIMIT);
  payProp(player, kMpPotion, 1);
  auto reply = success<pb::copy::OnUseMP>();
  reply.set_remain_num(propCount(player, kMpPotion));
  return reply;
}

// The client chooses which mystery copy lies behind the door.
void payPickups(Player& player, const Run& run, const pb::copy::updateResult& report) {
  need(report.rand_copy_reward_size() <= 1, status::PARAM_WRONG);
  for (const auto& taken : report.rand_copy_reward()) {
    if (taken.cnt() == 0) continue;
    const auto mystery = std::ranges::find_if(kMysteries, [&](int id) {
      return data::rand_copy_base().find(id)->resource.type == taken.reward_type();
    });
    need(run.mystery_id() != 0 && mystery != std::end(kMysteries), status::PARAM_WRONG);
    const data::RandomResource& lying = data::rand_copy_base().find(*mystery)->resource;
    need(taken.cnt() > 0 && taken.cnt() <= lying.total_cnt, status::PARAM_WRONG);
    give(player, lying.type, taken.cnt() * data::worthOfOne(lying, player.role().hero().level()));
  }
}

pb::copy::onUpdateResult updateResult(Player& player, const pb::copy::updateResult& report) {
  Run& run = runOf(player);
  const data::CopyRow& copy = currentCopy(run, report.copy_id());
  need(copy.copy_type != data::kRandomCopy, status::FAIL);
  stopClock(run);
  const int seconds = static_cast<int>(run.fought() / 1000);

  const bool earnsByTime = copy.copy_type == data::kRewardCopy;
  const int mostNormal = run.normal_cards() + (earnsByTime && seconds >= kRewardCardSeconds ? 1 : 0);
  const int mostSpecial = run.special_cards() + (earnsByTime ? 1 : 0);
  // More cards than were granted don't spoil the win: it counts with those that were.
  CopyWin win{{star_condition::passed},
              std::clamp(report.normalcardcnt(), 0, mostNormal),
              std::clamp(report.specialcardcnt(), 0, mostSpecial)};
  if (seconds < copy.pass_time) win.conditions.insert(star_condition::quick);
  if (std::ranges::count(report.difficult(), star_condition::healthy) > 0)
    win.conditions.insert(star_condition::healthy);

  payPickups(player, run, report);
  player.giant().set_energy(std::max(0, report.giant()));
  run.Clear();
  pb::copy::onUpdateResult result = winCopy(player, copy, win);
  result.set_time(seconds);
  return result;
}

// The hero stays a giant after the result, while the player looks at his rewards.
void quitCopy(Player& player, const pb::copy::quitCopy&) {
  player.get<Run>().Clear();
  if (player.giant().is_giant()) player.giant().set_is_giant(0);
  player.send(player.giant());  // what a lost fight has added to its energy doesn't count
}

}  // namespace

void serveCopyBattle() {
  game->answer<pb::copy::startSubCopy>(startSubCopy);
  game->answer<pb::copy::overSubCopy>(overSubCopy);
  game->answer<pb::copy::quitCopy>(quitCopy);
  game->answer<pb::copy::relive>(relive);
  game->answer<pb::copy::UseMP>(usePotion);
  game->answer<pb::copy::updateResult>(updateResult);
}
