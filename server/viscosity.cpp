// The reasons to come back: sign-in, energy hand-outs, the month card and level gifts.
#include <activity_state.pb.h>
#include <viscosity.pb.h>

#include <algorithm>

#include "allowance.h"
#include "config/claims.h"
#include "config/rules.h"
#include "config/status.h"
#include "data/login.h"
#include "data/recharge.h"
#include "func.h"
#include "game.h"
#include "money.h"

namespace {

namespace viscosity = pb::viscosity;

constexpr int kHandOutEnergy = 50;

// Each day on which the player is here earns one day. The next loop begins once all seven have been claimed.
pb::state::SignIn& signIn(Player& player) {
  // A second call on the same day returns at once, so callers may call this as often as they like
  // without earning a further day.
  auto& state = player.get<pb::state::SignIn>();
  if (state.last_day() == gameDay()) return state;
  state.set_last_day(gameDay());
  // The loop turns over on a new day, not with the seventh claim, so the full week still shows as
  // claimed until then. While a day is unclaimed the loop stays, and earned rests at its maximum.
  if (state.claimed_size() == kSignInDays) {
    state.set_loop(state.loop() + 1);
    state.clear_earned();
    state.clear_claimed();
  }
  // After a turnover this makes earned 1, so the new loop's first day can be claimed at once.
  state.set_earned(std::min(state.earned() + 1, kSignInDays));
  return state;
}

// Claimed is tested first, since a claimed day also lies within the earned ones. An id from the
// request that is below 1 or beyond the earned days comes out as notYet, so claimDay needs no
// range check of its own.
claim_code::Code codeOf(const pb::state::SignIn& state, int day) {
  if (std::ranges::count(state.claimed(), day)) return claim_code::claimed;
  return day >= 1 && day <= state.earned() ? claim_code::claimable : claim_code::notYet;
}

// The week of the table that this loop gives. After the last one the first comes again.
int weekOf(const pb::state::SignIn& state) {
  // With 14 rows there are two weeks, and loops 0, 1, 2 give weeks 0, 1, 0. The max prevents a
  // division by zero when the table has less than a full week.
  return state.loop() % std::max(1, static_cast<int>(data::login_reward().size()) / kSignInDays);
}

viscosity::onGetLoginList listDays(Player& player, const viscosity::getLoginList&) {
  const auto& state = signIn(player);
  viscosity::onGetLoginList reply;
  reply.set_loop_num(weekOf(state));
  for (int day = 1; day <= kSignInDays; ++day) {
    auto& entry = *reply.add_list();
    entry.set_id(day);
    entry.set_status(codeOf(state, day));
  }
  return reply;
}

viscosity::onAccept7Login claimDay(Player& player, const viscosity::accept7Login& claim) {
  need(isOpen(player, kSignInFunction), status::FAIL);
  // Signing in first counts today even if the player has stayed connected past the change of day.
  auto& state = signIn(player);
  need(codeOf(state, claim.id()) != claim_code::claimed, status::HAS_AWARD_7_LOGIN);
  need(codeOf(state, claim.id()) == claim_code::claimable, status::NOT_TIME_FOR_7_LOGIN);
  state.add_claimed(claim.id());
  // Row ids run on through the weeks: day 3 of week 1 is row 3 + 1 * 7 = 10. Without such a row
  // the day still counts as claimed, but gives nothing.
  if (const auto* row = data::login_reward().find(claim.id() + weekOf(state) * kSignInDays))
    give(player, row->reward);
  viscosity::onAccept7Login reply;
  reply.set_id(claim.id());
  return reply;
}

// The noon's hand-out waits until the evening, the evening's until the next day. 0 in the morning.
std::int64_t handOutEnd() {
  // Whichever of evening and day start comes next ends the hand-out. In the morning noon comes
  // before both, hence 0. In the afternoon the next noon is tomorrow's, so the evening is the end;
  // after the evening it is the start of the next day.
  const std::int64_t end = std::min(nextTimeOfDay(kEnergyTimes[1]), nextTimeOfDay(kDayStart));
  return nextTimeOfDay(kEnergyTimes[0]) < end ? 0 : end;
}

bool energyWaits(Player& player) {
  const std::int64_t end = handOutEnd();
  // The end also serves as the name of the hand-out. The one taken is remembered by it, and the
  // next has another end, so nothing has to be reset between them.
  return end > 0 && end != player.get<pb::state::Gifts>().energy_taken_until();
}

viscosity::onGetEnergyList tellEnergy(Player& player, const viscosity::getEnergyList&) {
  viscosity::onGetEnergyList reply;
  reply.set_energy(kHandOutEnergy);
  reply.set_can_accept(energyWaits(player));
  return reply;
}

viscosity::OnAcceptloginEnergy claimEnergy(Player& player, const viscosity::acceptEnergy&) {
  need(isOpen(player, kEnergyFunction), status::FAIL);
  viscosity::OnAcceptloginEnergy reply;
  // Here the refusal travels inside the reply, with result 1 and a status, not through need as for
  // the closed function above.
  if (!energyWaits(player)) {
    reply.set_result(1);
    reply.set_status(status::HAS_AWARD_VISCOSTY_ENERGY);
    return reply;
  }
  // Has to be the same value that energyWaits compares with, or the hand-out could be taken twice.
  player.get<pb::state::Gifts>().set_energy_taken_until(handOutEnd());
  give(player, "energy", kHandOutEnergy);
  reply.set_result(0);
  return reply;
}

// Shared by the query and the claim, whose replies both have these two fields.
template <class Reply>
Reply cardInfo(Player& player) {
  const auto& card = player.get<pb::state::MonthCard>();
  Reply reply;
  // ends is the first day without the card: with ends 105, day 100 shows 5 days left and day 105
  // none. An older card would give a negative number, hence the max.
  reply.set_valid_days(std::max(0, card.ends() - gameDay()));
  reply.set_accept_status(accept_status::of(reply.valid_days() > 0, card.taken_day() == gameDay()));
  return reply;
}

viscosity::OnAcceptCardReward claimCard(Player& player, const viscosity::AcceptCardReward&) {
  auto& card = player.get<pb::state::MonthCard>();
  const auto* row = data::month_card().find(card.id());
  // Besides the conditions that cardInfo shows, the card's id must have a row, since the reward
  // comes from it.
  const bool due = row && card.ends() > gameDay() && card.taken_day() != gameDay();
  if (due) {
    card.set_taken_day(gameDay());
    give(player, row->reward_list);
  }
  // Built after the claim, so its status already counts today's reward as taken. A claim that is
  // not due changes nothing and is answered with is_success false.
  auto reply = cardInfo<viscosity::OnAcceptCardReward>(player);
  reply.set_is_success(due);
  return reply;
}

std::string levelGiftStatus(Player& player, int level) {
  return accept_status::of(player.role().hero().level() >= level,
                           std::ranges::count(player.get<pb::state::Gifts>().levels(), level) > 0);
}

viscosity::OnGetLevelGiftList listLevelGifts(Player& player, const viscosity::GetLevelGiftList&) {
  viscosity::OnGetLevelGiftList reply;
  // An entry carries no level, just its status, so the order of the table is what tells the
  // entries apart.
  for (const auto& row : data::level_gift()) reply.add_list()->set_status(levelGiftStatus(player, row.id));
  return reply;
}

viscosity::OnAcceptLvGift claimLevelGift(Player& player, const viscosity::AcceptLvGift& claim) {
  const auto* row = data::level_gift().find(claim.level());
  need(row, status::PARAM_WRONG);
  // Tested apart from the status below, so that a level still too low gets its own answer and the
  // next need can fail just for a gift already taken.
  need(player.role().hero().level() >= row->id, status::NOT_ENOUGH_ROLE_LEVEL);
  need(levelGiftStatus(player, row->id) == accept_status::kAcceptable, status::GIFT_HAD_RECEIVED);
  // The level is recorded before the gift is given; levelGiftStatus finds it there at the next
  // claim.
  player.get<pb::state::Gifts>().add_levels(row->id);
  give(player, row->reward);
  viscosity::OnAcceptLvGift reply;
  reply.set_level(row->id);
  return reply;
}

}  // namespace

void serveViscosity() {
  // Counts the day as soon as the player is accepted, even if he never opens the list. The calls
  // in listDays and claimDay cover a day that begins while he is connected.
  game->onAccepted([](Player& player, const auto&...) { signIn(player); });
  game->answer<viscosity::getLoginList>(listDays);
  game->answer<viscosity::accept7Login>(claimDay);
  // No table has rewards for 28 days or for returning, so none is ever due.
  game->answer<viscosity::getBackList>(
      [](Player&, const viscosity::getBackList&) { return viscosity::onGetBackList(); });
  game->answer<viscosity::acceptBack>(
      [](Player&, const viscosity::acceptBack&) { throw Refusal{status::FAIL}; });
  game->answer<viscosity::accept28Login>(
      [](Player&, const viscosity::accept28Login&) { throw Refusal{status::FAIL}; });
  game->answer<viscosity::getEnergyList>(tellEnergy);
  game->answer<viscosity::acceptEnergy>(claimEnergy);
  game->answer<viscosity::GetMonthCardInfo>([](Player& player, const viscosity::GetMonthCardInfo&) {
    return cardInfo<viscosity::OnGetMonthCardInfo>(player);
  });
  game->answer<viscosity::AcceptCardReward>(claimCard);
  game->answer<viscosity::GetLevelGiftList>(listLevelGifts);
  game->answer<viscosity::AcceptLvGift>(claimLevelGift);
}
