// A raid from its begin to its reports. The client plays it; the server keeps the outcome within the terms.
#include <copy_state.pb.h>

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>

#include "config/codes.h"
#include "config/rules.h"
#include "config/status.h"
#include "defence.h"
#include "engine/clock.h"
#include "game.h"
#include "mail.h"
#include "mercenary.h"
#include "money.h"
#include "plunder.h"

using namespace plunder;

namespace {

constexpr int kAroundRaid = 6;  // seconds: the count before it and the pause after it
// The cooldown counts for ordinary raids only. Whatever the effects of the raider take off it,
// kShortestCooldown remains.
constexpr int kCooldown = 2400, kShortestCooldown = 300;
constexpr int kAllStars = 3;
constexpr int kShieldPerStar = 2 * 3600;
constexpr int kMostUnseen = 20;
// The two shares add up to 1, so a raid that breaks every box and kills the beast earns all that
// the match offers.
constexpr double kBoxesShare = 0.6, kBeastShare = 0.4;

// Every step after the begin passes through here. It refuses a player without a begun match or
// with a rival who cannot be found, so callers may use the reference at once.
Player& raidedBy(Player& player) {
  const Match& match = player.get<Match>();
  Player* rival = match.has_begun_at() ? player.server.withId(match.rival_id()) : nullptr;
  need(rival, status::PLUNDER_MATCH);
  return *rival;
}

// How long a raid keeps others from its rival.
int markSeconds(Player& raider) {
  return kRaidSeconds + kAroundRaid + static_cast<int>(effectOf(raider, kBlood));
}

// What was paid for this rival, and for the team, is used up.
void usePayment(Player& player, const Match& match) {
  // The fees go in both cases. An ordinary match then clears the found rival, while a revenge
  // removes only this rival's id from the list and leaves the others.
  player.get<pb::state::RaidTeam>().clear_fees();
  auto& purse = player.get<pb::state::Plunder>();
  if (!match.is_revenge()) return purse.clear_found();
  auto& avenging = *purse.mutable_avenging();
  avenging.erase(std::remove(avenging.begin(), avenging.end(), match.rival_id()), avenging.end());
}

void beginRaid(Player& player, const pb::plunder::begin& request) {
  Match& match = player.get<Match>();
  // The match must be chosen but not begun, and the client must mean the same kind of raid as the
  // match. A second begin therefore fails here.
  need(match.has_rival_id() && !match.has_begun_at() && match.is_revenge() == (request.is_revenge() == 1),
       status::PLUNDER_MATCH);
  // This has to come before raidedBy, which refuses a match without a begin time.
  match.set_begun_at(gameClock->seconds());
  Player& rival = raidedBy(player);
  need(obstacleOf(rival) == revenge_code::allowed, status::PLUNDER_MATCH);  // others may have raided him
  usePayment(player, match);
  // The mark outlasts the raid by the pause and the raider's effect. settle takes it away earlier
  // when the raid ends in time.
  plunderOf(rival).set_remain(markSeconds(player));
  if (!match.is_revenge()) {
    // An effect of 2200 would leave 200 seconds, which max raises to 300. A revenge sets no
    // cooldown at all.
    const int cooldown = kCooldown - static_cast<int>(effectOf(player, kQuick));
    return plunderOf(player).set_cd_time(std::max(cooldown, kShortestCooldown));
  }
  // When he has been raided again since he read the list, the report is now further down.
  RaidReport* report = defenceReportAt(player, request.mail_index());
  // The index is only a hint. Its report counts if it names this rival and can still be avenged;
  // otherwise one is looked up by the rival's id.
  if (!report || report->role_id() != rival.id || report->revenge_status() != kRevengePossible)
    report = unrevengedRaidBy(player, rival.id);
  need(report, status::PLUNDER_MATCH);
  // With the status changed, this report fails the test above next time, so one raid suffered
  // gives one revenge.
  report->set_revenge_status(kRevenged);
}

// The call to raidedBy serves only as a check that a raid is under way. A magic whose count
// reaches zero stays in the list and is refused by the next use.
void useMagic(Player& player, const pb::plunder::UseMagic& request) {
  raidedBy(player);
  auto& magics = *player.role().mutable_magics();
  const auto magic = std::ranges::find(magics, request.id(), &pb::role::Update::Magic::id);
  need(magic != magics.end() && magic->count() > 0, status::PARAM_WRONG);
  magic->set_count(magic->count() - 1);
}

// The loop runs over the boxes of the match, not over those of the report. A box that the match
// does not know adds nothing, and one that is reported twice counts by its first entry.
double shareOf(const Match& match, const pb::plunder::over& report) {
  const int screens = fortress::screensOf(match.loot().town_level());
  double share = report.beastdead() == 1 ? kBeastShare : 0;
  for (const auto& [screen, hp] : match.boxes()) {
    const auto box = std::ranges::find(report.box(), screen, &pb::plunder::over::Box::screen);
    if (box == report.box().end()) continue;
    // With 3 screens a box is worth 0.2, so one that is half broken adds 0.1; a dead beast makes
    // that 0.5. The clamp keeps damage beyond the box's hp, or below zero, from moving the share
    // out of its range.
    share += kBoxesShare / screens * std::clamp(static_cast<double>(box->hurt()) / hp, 0.0, 1.0);
  }
  return share;
}

// Call this only after settle, which still reads the team's places for the defence report.
void forget(Player& player) {
  player.get<Match>().Clear();
  player.get<pb::state::RaidTeam>().Clear();
}

pb::plunder::onOver endRaid(Player& player, const pb::plunder::over& report) {
  Player& rival = raidedBy(player);
  const int stars = report.star();
  // The three fields must tell one story: a win has at least one star, and the beast is dead
  // exactly when there are three. Two stars with a dead beast are refused.
  need(stars >= 0 && stars <= kAllStars && (report.winner() == 1) == (stars > 0) &&
           (report.beastdead() == 1) == (stars == kAllStars),
       status::PARAM_WRONG);
  const Match match = player.get<Match>();
  auto loot = settle(player, rival, match, {stars, shareOf(match, report), gameClock->seconds()});
  // Only a won, ordinary raid on an inhabitant leaves a grudge; a revenge does not start another.
  if (stars > 0 && rival.isInhabitant() && !match.is_revenge())
    player.get<pb::state::Plunder>().set_grudge(rival.id);
  forget(player);
  return loot;
}

// The raider gets exactly what the rival pays. With a most of 1000 and a share of 0.5 it is 500,
// but 300 if the rival has no more than that, so pay is never asked for more than his wealth.
std::int64_t carryOff(Player& raider, Player& rival, const char* currency, std::int64_t most, double share) {
  const std::int64_t amount =
      std::min<std::int64_t>(std::llround(static_cast<double>(most) * share), wealth(rival, currency));
  pay(rival, currency, amount);
  give(raider, currency, amount);
  return amount;
}

// Returns what he has won or, as far as he had it, lost.
int addScore(Player& player, int points) {
  const int before = plunderOf(player).score();
  // The score stops at zero. From 10 points a loss of 25 leaves 0, and the result is -10, which is
  // what the reports then show.
  plunderOf(player).set_score(std::max(0, before + points));
  return plunderOf(player).score() - before;
}

// An inhabitant comes with the cards that he always has; a player with those that he has paid for.
RaidReport reportAboutRaider(Player& raider) {
  RaidReport report = reportAbout(raider);
  if (raider.isInhabitant()) return report;
  report.clear_deploy_info();
  const auto& places = raider.get<pb::state::RaidTeam>().places();
  // A protobuf map has no fixed order of iteration, so the places are copied into a sorted map to
  // list the team by place.
  for (const auto& [place, id] : std::map<int, int>(places.begin(), places.end())) {
    const pb::Mercenary* card = place == kSpiritPlace ? nullptr : findCard(raider, id);
    // Empty places are skipped, and so are those whose card is no longer found. The spirit's place
    // holds an id that is no card's, so it is kept without a lookup and gets no stars.
    if (id == 0 || (!card && place != kSpiritPlace)) continue;
    auto& member = *report.add_deploy_info();
    member.set_pos(place);
    member.set_id(card ? card->mercenary_id() : id);
    if (card) member.set_star(card->star());
  }
  return report;
}

// Both sides' reports pass through here with the same loot and stars. Only the score differs, as
// each side sees its own change.
RaidReport withResult(RaidReport report, const pb::plunder::onOver& loot, const Outcome& outcome, int score) {
  report.set_score(score);
  report.set_star(outcome.stars);
  report.set_silver(static_cast<int>(loot.silver()));
  report.set_jewel(static_cast<int>(loot.jewel()));
  report.set_element(static_cast<int>(loot.element()));
  report.set_over(static_cast<std::uint32_t>(outcome.at));
  return report;
}

void noteRaid(Player& rival, Player& raider, std::int64_t at) {
  if (rival.isInhabitant()) return;
  auto& unseen = *rival.get<pb::state::Plunder>().mutable_unseen();
  // The list is kept newest first, so the last entry is the oldest and makes room.
  if (unseen.size() == kMostUnseen) unseen.RemoveLast();
  auto& raid = *unseen.Add();
  raid.set_level(raider.role().hero().level());
  raid.set_nick(raider.role().nick());
  raid.set_at(at);
  // Add can only append, so the new raid is turned to the front. The stable sort then moves it
  // back if it ended before others, and keeps it first among equal times.
  std::rotate(unseen.pointer_begin(), unseen.pointer_end() - 1, unseen.pointer_end());
  std::ranges::stable_sort(unseen, std::greater<>(), &pb::state::Plunder::Unseen::at);
  // The client takes urgent news for the end of the raid that it counts down.
  if (rival.isOnline()) tellOfRaids(rival, plunderOf(rival).remain() == 0);
}

}  // namespace

pb::plunder::onOver plunder::settle(Player& raider, Player& rival, const Match& match,
                                    const Outcome& outcome) {
  pb::plunder::onOver loot;
  loot.set_silver(carryOff(raider, rival, "silver", match.loot().silver(), outcome.share));
  loot.set_jewel(carryOff(raider, rival, "jewel", match.loot().jewel(), outcome.share));
  loot.set_element(carryOff(raider, rival, "element", match.loot().element(), outcome.share));
  // The division is of integers and comes last: a win_score of 20 with 2 stars gives 40 / 3 = 13.
  // Without a star the raider loses lose_score.
  const int points = outcome.stars > 0 ? match.win_score() * outcome.stars / kAllStars : -match.lose_score();
  loot.set_score(addScore(raider, points));
  // Each side is held at zero separately, so the two changes need not cancel out.
  const int rivalsPoints = addScore(rival, -points);

  // A raid that is settled late has no mark any more. The one that stands there is another raid's.
  if (gameClock->seconds() < match.begun_at() + markSeconds(raider)) plunderOf(rival).set_remain(0);
  // The shield counts from the end of the raid, and time that has passed since then is taken off.
  // Two stars settled at once give 14400 seconds. A longer shield that the rival already has
  // stays.
  const auto shield = static_cast<int>(outcome.at + kShieldPerStar * outcome.stars - gameClock->seconds());
  if (shield > shieldOf(rival)) rival.role().mutable_protected_()->set_remain(shield);

  addAttackReport(raider, withResult(reportAbout(rival), loot, outcome, loot.score()));
  // The defence report of a revenge allows no revenge in turn, which ends the chain after one
  // answer.
  addDefenceReport(rival, withResult(reportAboutRaider(raider), loot, outcome, rivalsPoints),
                   match.is_revenge() ? kNoRevenge : kRevengePossible);
  noteRaid(rival, raider, outcome.at);
  return loot;
}

// A match that is chosen but not begun is left alone. A begun one is settled with the default
// stars and share, dated no later than its regular end however late this runs. If the rival is
// gone, it is only forgotten.
void plunder::endUnfinishedRaid(Player& player) {
  const Match match = player.get<Match>();
  if (!match.has_begun_at()) return;
  if (Player* rival = player.server.withId(match.rival_id()))
    settle(player, *rival, match, {.at = std::min(gameClock->seconds(), match.begun_at() + kRaidSeconds)});
  forget(player);
}

void plunder::tellOfRaids(Player& player, bool atOnce) {
  auto& state = player.get<pb::state::Plunder>();
  if (state.unseen().empty()) return;
  pb::plunder::Notify news;
  news.set_is_special(atOnce ? 1 : 0);
  news.set_score(plunderOf(player).score());
  for (const auto& raid : state.unseen()) {
    auto& item = *news.add_item();
    item.set_level(raid.level());
    item.set_nick(raid.nick());
    // A raid that ends in this very second is told as one second ago, never as zero.
    item.set_after_plunder_time(
        static_cast<int>(std::max<std::int64_t>(1, gameClock->seconds() - raid.at())));
  }
  // Each raid is told once: the news already holds its own copy when the list is emptied.
  state.clear_unseen();
  player.send(news);
}

void serveRaid() {
  game->answer<pb::plunder::begin>(beginRaid);
  game->answer<pb::plunder::UseMagic>(useMagic);
  game->answer<pb::plunder::over>(endRaid);
  // Its owner may have logged in and taken the trap away.
  game->answer<pb::plunder::deleteMonster>([](Player& player, const pb::plunder::deleteMonster& trap) {
    useUpTrap(raidedBy(player), trap.monster_id());
  });
  // Raids on a player who was away wait in the unseen list until this login, and are then told as
  // not urgent.
  game->onLogin.emplace_back([](Player& player) { tellOfRaids(player, false); });
}
