// Before a raid: tokens, the cooldown, the search for a rival, and revenge.
#include "plunder.h"

#include <copy_state.pb.h>

#include <algorithm>
#include <cmath>
#include <vector>

#include "allowance.h"
#include "config/rules.h"
#include "config/status.h"
#include "data/quicken.h"
#include "data/rival.h"
#include "data/tables.h"
#include "defence.h"
#include "engine/random.h"
#include "formula/effect.h"
#include "func.h"
#include "game.h"
#include "hero.h"
#include "inhabitants.h"
#include "mail.h"
#include "manor.h"
#include "mercenary.h"
#include "money.h"

using namespace plunder;

namespace {

constexpr int kFreeTokens = 20, kSecondsPerToken = 1800;  // they grow back up to that many
constexpr int kStonesPerCastle = 25;                      // times the cube of its level, for a search
constexpr double kLootShare = 0.25;                       // of the rival's stocks
constexpr int kLeastGap = -3, kMostGap = 4;               // of castle levels
constexpr int kNearLevels = 5;                            // of another player who may be a rival
constexpr std::size_t kInhabitantsAsked = 6, kRivalsDrawn = 3;
constexpr int kFirstMilitaryTech = 1001, kLastMilitaryTech = 1008, kNotResearched = -1;

// Asks whether the field is set, not whether it is zero, so only a new purse is filled: one that
// has been spent down to 0 stays at 0.
pb::state::Plunder& purseOf(Player& player) {
  auto& state = player.get<pb::state::Plunder>();
  if (!state.has_tokens()) state.set_tokens(kFreeTokens);
  return state;
}

void addTokens(Player& player, int count) { purseOf(player).set_tokens(purseOf(player).tokens() + count); }

// Time that doesn't make a whole token is saved for the next call. With 5 tokens, 600 seconds
// saved and 4000 more, 4600 seconds give 2 tokens and leave 1000.
void passTime(Player& player, std::int64_t seconds) {
  auto& standing = plunderOf(player);
  standing.set_cd_time(secondsLeft(standing.cd_time(), seconds));
  standing.set_remain(secondsLeft(standing.remain(), seconds));

  auto& purse = purseOf(player);
  const std::int64_t saved = purse.saved() + seconds, missing = std::max(0, kFreeTokens - purse.tokens());
  // Never adds beyond kFreeTokens, and adds nothing to a purse that holds more. It must come
  // before the next line, which looks at the new count: a full purse saves no time.
  addTokens(player, static_cast<int>(std::min(missing, saved / kSecondsPerToken)));
  purse.set_saved(purse.tokens() < kFreeTokens ? static_cast<int>(saved % kSecondsPerToken) : 0);
}

int searchCost(Player& player) {
  const int castle = player.castleLevel();
  // At castle level 4 this is 25 * 64 = 1600.
  return kStonesPerCastle * castle * castle * castle;
}

// The players of about his level, and the inhabitants who come nearest to it.
std::vector<Player*> candidatesFor(Player& player, int lastRival) {
  const auto distance = [own = player.role().hero().level()](int level) { return std::abs(level - own); };
  // Leaves out the player himself, the rival he had last, whoever is still in the tutorial, and
  // whoever can't be raided now.
  const auto isFree = [&](Player& rival) {
    return rival.id != player.id && rival.id != lastRival && rival.role().guide() == 0 &&
           obstacleOf(rival) == revenge_code::allowed;
  };
  std::vector<Player*> candidates;
  std::vector<InhabitantRow> rows = inhabitant_list().rows();
  // A stable sort, so inhabitants equally far from his level stay in the order of the table.
  std::ranges::stable_sort(rows, {}, [&](const InhabitantRow& row) { return distance(row.level); });
  for (const InhabitantRow& row : rows) {
    // Counts only those who were free, so others further away take the places of those who were
    // not.
    if (candidates.size() == kInhabitantsAsked) break;
    if (Player* rival = player.server.withId(row.id); isFree(*rival)) candidates.push_back(rival);
  }
  for (const auto& [account, rival] : player.server.players) {
    if (distance(rival->role().hero().level()) <= kNearLevels && isFree(*rival))
      candidates.push_back(rival.get());
  }
  return candidates;
}

// One of those whose power is nearest to his own; in the tutorial, the weakest.
Player& drawRival(Player& player, int lastRival) {
  const bool isLearning = player.role().guide() != 0;
  // Measured from 0 the distance is the power itself, so the weakest comes first in the ranking.
  const int wanted = isLearning ? 0 : powerOf(player);
  std::vector<std::pair<int, int>> ranked;  // the distance in power, and who
  for (Player* rival : candidatesFor(player, lastRival))
    ranked.emplace_back(std::abs(powerOf(*rival) - wanted), rival->id);
  // An empty ranking must not get past this, as the draw below takes an element of it.
  need(!ranked.empty(), status::PLUNDER_MATCH);
  // Pairs sort by distance first and then by id.
  std::ranges::sort(ranked);
  const std::size_t choices = isLearning ? 1 : std::min(kRivalsDrawn, ranked.size());
  return *player.server.withId(ranked[(*chance)(static_cast<double>(choices)) - 1].second);
}

// For developers: by account or by nick.
Player& namedRival(Player& player, const std::string& name) {
  // An account wins over a nick of the same text.
  Player* rival = player.server.find(name);
  if (!rival) rival = player.server.named(name);
  need(rival && rival != &player && obstacleOf(*rival) == revenge_code::allowed, status::PLUNDER_MATCH);
  return *rival;
}

// Whoever has agreed to give his shield up keeps it until he gets a rival.
bool mayRaid(Player& player) { return shieldOf(player) <= 0 || purseOf(player).gives_up_shield(); }

// The client keeps a guard or a research that a reply leaves out, so this names them all.
template <class Reply>
Reply present(Player& player, Player& rival) {
  // Comes before the shield is taken away, so a player who is refused here doesn't lose it in this
  // function.
  need(isOpen(player, kPlunderFunction), status::PLUNDER_MATCH);
  player.role().mutable_protected_()->set_remain(0);
  purseOf(player).clear_gives_up_shield();
  // Replaces the whole stored match, and the reply is filled from that same match, so what the
  // client sees agrees with what is kept.
  const Match& match = player.get<Match>() = termsOf(player, rival);
  Reply reply;
  *reply.mutable_rival() = match.loot();
  reply.set_winscore(match.win_score());
  // Tells no greater loss than the score he has: with a score of 5 and a loss of 12 the client
  // sees 5. The stored match keeps the 12.
  reply.set_losescore(std::min(match.lose_score(), plunderOf(player).score()));
  *reply.mutable_defenceinfo() = toWire(fortressOf(rival));
  // Creates the field even if no guard is found, so that the reply then has an empty one.
  pb::Mercenary& beast = *reply.mutable_mercenary();
  if (const pb::Mercenary* guard = findCard(rival, rival.role().mercenary_dispatch_id())) {
    // Copies the whole card, so the evaluation has to be set after it or it would be overwritten.
    beast = *guard;
    *beast.mutable_giant_evaluate() = rival.role().hero().giant_evaluate();
  }
  const auto& researched = rival.manor().military_institute();
  for (int id = kFirstMilitaryTech; id <= kLastMilitaryTech; ++id) {
    const auto known = std::ranges::find(researched, id, &pb::Tech::id);
    pb::Tech& tech = *reply.add_military();
    tech.set_id(id);
    // A level of 0 is told like a missing research, as kNotResearched.
    tech.set_level(known != researched.end() && known->level() > 0 ? known->level() : kNotResearched);
  }
  return reply;
}

void paySearch(Player& player) {
  need(purseOf(player).tokens() >= data::tokensPerMatch(), status::PLUNDER_MATCH);
  addTokens(player, -data::tokensPerMatch());
  pay(player, "jewel", searchCost(player));
}

void endCooldown(Player& player) {
  // A cooldown no longer than kEarliestFinish ends for free; a longer one costs gold by the time
  // that is left.
  if (const int cooldown = plunderOf(player).cd_time(); cooldown > manor::kEarliestFinish)
    pay(player, "gold", data::time_to_gold(cooldown));
  plunderOf(player).set_cd_time(0);
}

pb::plunder::onGetInfo tellInfo(Player& player, const pb::plunder::getInfo&) {
  // Comes first because a raid that ends here can still change what is told below.
  endUnfinishedRaid(player);
  pb::plunder::onGetInfo reply;
  reply.set_cost(searchCost(player));
  reply.set_remain(plunderOf(player).cd_time());
  reply.set_score(plunderOf(player).score());
  reply.set_is_paid(purseOf(player).has_found());
  return reply;
}

// A search is paid until a raid has come of it. Until then the player finds the same rival, or another one
// for free if that one can't be raided any more. The next target is a new search.
pb::plunder::onMatch findMatch(Player& player, const pb::plunder::match& request) {
  need(mayRaid(player), status::IN_PROTECT);
  endUnfinishedRaid(player);
  auto& purse = purseOf(player);
  // The client must ask for its first match and name nobody; asking for the next target or for a
  // certain player is paid anew.
  const bool isPaid = purse.has_found() && request.is_first() == 1 && request.account().empty();
  if (!isPaid) paySearch(player);
  endCooldown(player);

  Player* rival = isPaid ? player.server.withId(purse.found()) : nullptr;
  // Null means a new search. A paid rival who can't be raided any more is replaced without paying
  // again, and found() keeps the draw from choosing him once more.
  if (!rival || obstacleOf(*rival) != revenge_code::allowed)
    rival = request.account().empty() ? &drawRival(player, purse.found())
                                      : &namedRival(player, request.account());
  // Also notes a free replacement, so that he is the one found next time.
  purse.set_found(rival->id);
  return present<pb::plunder::onMatch>(player, *rival);
}

pb::plunder::onRevenge findRaider(Player& player, const pb::plunder::revenge& request) {
  endUnfinishedRaid(player);
  auto& purse = purseOf(player);
  // The list holds those for whom a token was already spent, so looking at the same raider again
  // is free.
  const bool isPaid = std::ranges::count(purse.avenging(), request.rival_id()) > 0;
  Player* rival =
      unrevengedRaidBy(player, request.rival_id()) ? player.server.withId(request.rival_id()) : nullptr;
  // The test for a rival comes first, since obstacleOf() can't be asked about nobody.
  revenge_code::Code reason = rival && mayRaid(player) ? obstacleOf(*rival) : revenge_code::other;
  // A lack of tokens is named only if nothing else stands in the way, and never for a revenge
  // already paid.
  if (reason == revenge_code::allowed && !isPaid && purse.tokens() < data::tokensPerMatch())
    reason = revenge_code::noTokens;
  pb::plunder::onRevenge reply;
  if (reason == revenge_code::allowed) {
    if (!isPaid) {
      addTokens(player, -data::tokensPerMatch());
      purse.add_avenging(rival->id);
    }
    // present() replaces both the match and the reply as a whole, so the mark of revenge and the
    // reason can only be set afterwards.
    reply = present<pb::plunder::onRevenge>(player, *rival);
    player.get<Match>().set_is_revenge(true);
  }
  reply.set_reason(reason);
  return reply;
}

// The player no longer looks at his rival, who stays paid for. A team that has not fought gives its price
// back.
void leaveRival(Player& player) {
  endUnfinishedRaid(player);
  auto& team = player.get<pb::state::RaidTeam>();
  give(player, "silver", team.price());
  for (const auto& [place, fee] : team.fees()) give(player, "silver", fee);
  // Forgets the prices once they are given back. Several requests and the login lead here, and a
  // second call must not pay them again.
  team.Clear();
}

// Files of earlier versions name the rival whom the player has paid for only in the match.
void findPaidRival(Player& player) {
  const Match& match = player.get<Match>();
  // A revenge is left out because it is paid for in avenging(); otherwise its rival would count as
  // the result of a paid search.
  if (match.has_rival_id() && !match.is_revenge()) purseOf(player).set_found(match.rival_id());
}

// Only notes the consent: the shield itself goes in present(), when there is a rival.
void giveUpShield(Player& player) { purseOf(player).set_gives_up_shield(true); }

}  // namespace

// The first obstacle that applies is the one told: a shield hides a raid going on, and that hides
// that he is online.
revenge_code::Code plunder::obstacleOf(Player& rival) {
  if (shieldOf(rival) > 0) return revenge_code::shielded;
  if (plunderOf(rival).remain() > 0) return revenge_code::beingRaided;
  return rival.isOnline() ? revenge_code::online : revenge_code::allowed;
}

double plunder::effectOf(Player& player, Tech tech) {
  const auto& researched = player.manor().plunder_institute();
  const auto known = std::ranges::find(researched, static_cast<int>(tech), &pb::Tech::id);
  return known != researched.end() ? formula::manor_plunder(known->level(), tech) : 0;
}

// The castle gap is limited to -3 to 4, so level 10 against level 5 counts as 4, and the table
// needs a row for each value in that range.
Match plunder::termsOf(Player& raider, Player& rival) {
  const int castle = rival.castleLevel();
  const int gap = std::clamp(raider.castleLevel() - castle, kLeastGap, kMostGap);
  // Research of the raider raises the share and that of the rival lowers it, but not below 0.
  // Without any, and with a punish of 1, a stock of 1000 yields 250.
  const double share = std::max(0.0, kLootShare + effectOf(raider, kCrazy) - effectOf(rival, kDefence)) *
                       data::plunder_resource().find(gap)->punish;
  const auto lootOf = [&](const char* currency) {
    // Limited to the whole stock, however large the factor from the table is.
    return static_cast<std::int64_t>(static_cast<double>(wealth(rival, currency)) * std::min(share, 1.0));
  };
  Match match;
  match.set_rival_id(rival.id);
  pb::Rival& loot = *match.mutable_loot();
  loot.set_nick(rival.role().nick());
  loot.set_level(rival.role().hero().level());
  loot.set_town_level(castle);
  loot.set_silver(lootOf("silver"));
  loot.set_jewel(lootOf("jewel"));
  loot.set_element(lootOf("element"));

  // A rival with a higher score is worth more, and costs less.
  const int lead = plunderOf(rival).score() - plunderOf(raider).score();
  // A lead of 200 gives 24 + 5 = 29 to win and 12 - 2 = 10 to lose. Both reach their limits
  // together: 42 and 3 at a lead of 720, 6 and 21 at -720.
  match.set_win_score(std::clamp(24 + lead / 40, 6, 42));
  match.set_lose_score(std::clamp(12 - lead / 80, 3, 21));

  const fortress::Grid grid = fortressOf(rival);
  for (const auto& [uid, building] : grid.buildings()) {
    // Boxes that are being worked on don't count. The key is the screen, so each screen has at
    // most one entry.
    if (building.kind == ID_BOX && !building.isWorking())
      (*match.mutable_boxes())[building.cell.screen()] = building.kind.at(building.level).hp;
  }
  return match;
}

// Hooks these rules into the game, which must exist by then.
void servePlunder() {
  game->onElapsed(passTime);
  game->beforeLogin.emplace_back(leaveRival);
  game->beforeLogin.emplace_back(findPaidRival);
  game->rewardHandlers["plunder_token"] = [](Player& player, const data::Reward& reward) {
    // A reward may lift the count above kFreeTokens; passTime() then adds none until it has fallen
    // below again.
    addTokens(player, reward.cnt);
  };
  game->answer<pb::plunder::getInfo>(tellInfo);
  game->answer<pb::plunder::match>(findMatch);
  game->answer<pb::plunder::revenge>(findRaider);
  game->answer<pb::plunder::getPlunderToken>([](Player& player, const pb::plunder::getPlunderToken&) {
    pb::plunder::OnGetPlunderToken reply;
    reply.set_plunder_token(purseOf(player).tokens());
    return reply;
  });
  game->answer<pb::plunder::cancelProtected>([](Player& player, const pb::plunder::cancelProtected&) {
    giveUpShield(player);
    return pb::plunder::onCancelProtected();
  });
  game->answer<pb::plunder::cancelProtectedForRevenge>(
      [](Player& player, const pb::plunder::cancelProtectedForRevenge&) { giveUpShield(player); });
  game->answer<pb::plunder::leaveMatch>(
      [](Player& player, const pb::plunder::leaveMatch&) { leaveRival(player); });
  game->answer<pb::plunder::delTmpPlunder>(
      [](Player& player, const pb::plunder::delTmpPlunder&) { leaveRival(player); });
}
