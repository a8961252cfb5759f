// The rankings of a game server's players and inhabitants. A section is those with the asker's castle level.
#include <rank.pb.h>
#include <social_state.pb.h>

#include <algorithm>

#include "config/status.h"
#include "data/mercenary.h"
#include "game.h"
#include "hero.h"
#include "inhabitants.h"
#include "mercenary.h"

namespace {

using namespace pb::rank;

constexpr int kLargestPage = 50, kMercenaryPage = 20;
constexpr int kScorePerPastDefence = 25;  // gives inhabitants a history

enum class Scope { section, whole };

struct Entry {
  Player* player;
  int value;
};

// One page, and the asker's own standing.
struct Ranking {
  // The page is in order of rank and may be short or empty. The asker's own values are filled
  // whether or not he is on it.
  std::vector<Entry> page;
  int ownRank = 0, ownValue = 0;
};

int scoreOf(Player& player) { return player.mirrored().plunder().score(); }

// Inhabitants get an extra count from their row's score: 260 / 25 adds 10, as the rest is dropped.
// For a player, or an inhabitant without a row, only the recorded defences count.
int defencesOf(Player& player) {
  const InhabitantRow* inhabitant = player.isInhabitant() ? inhabitant_list().find(player.id) : nullptr;
  return player.get<pb::state::Reports>().defended() +
         (inhabitant ? inhabitant->score / kScorePerPastDefence : 0);
}

// Nothing is stored between requests: each one values and sorts all who are in scope, so valueOf
// runs once for everybody there and should stay cheap.
Ranking rankBy(int (*valueOf)(Player&), Player& asker, Scope scope, int page, int pagesize) {
  // Pages count from 1. The lower bound on pagesize also protects the division below.
  need(page >= 1 && pagesize >= 1 && pagesize <= kLargestPage, status::PARAM_WRONG);
  std::vector<Entry> all;
  for (Player* player : asker.server.everybody()) {
    if (scope == Scope::whole || player->castleLevel() == asker.castleLevel())
      all.push_back({player, valueOf(*player)});
  }
  // Equal values keep the order in which the server lists them. They still get different ranks,
  // one after the other.
  std::ranges::stable_sort(all, std::greater<>(), &Entry::value);

  Ranking ranking;
  // The loop goes on past the wanted page, because the asker may stand anywhere in the list.
  for (int i = 0; i < std::ssize(all); ++i) {
    // With a pagesize of 20, the indexes 0 to 19 are page 1 and 20 to 39 are page 2. A page past
    // the end comes out empty, without an error.
    if (i / pagesize + 1 == page) ranking.page.push_back(all[i]);
    if (all[i].player != &asker) continue;
    ranking.ownRank = i + 1;
    ranking.ownValue = all[i].value;
  }
  return ranking;
}

// The three lists of players differ in the name of their value alone.
template <class Request, class Reply>
void servePlayers(int (*valueOf)(Player&), Scope scope, void (Reply::Row::*setValue)(int),
                  void (Reply::Mine::*setOwnValue)(int)) {
  // The handler runs long after servePlayers has returned, so it has to capture the function and
  // member pointers by value.
  game->answer<Request>([=](Player& asker, const Request& request) {
    const Ranking ranking = rankBy(valueOf, asker, scope, request.page(), request.pagesize());
    Reply reply;
    for (const auto& [player, value] : ranking.page) {
      auto& row = *reply.add_infos();
      row.set_id(player->id);
      row.set_nick(player->role().nick());
      row.set_level(player->role().hero().level());
      row.set_hero_id(player->role().hero().id());
      row.set_town_level(player->castleLevel());
      (row.*setValue)(value);
    }
    reply.set_whole(scope == Scope::whole);
    reply.mutable_mine()->set_rank(ranking.ownRank);
    (reply.mutable_mine()->*setOwnValue)(ranking.ownValue);
    return reply;
  });
}

// Each player stands in it with his strongest card.
template <class Reply>
Reply mercenaries(Player& asker, int page, int pagesize) {
  // The same value decides the order and is shown as power, so a row cannot contradict its place
  // in the list.
  const Ranking ranking = rankBy(strongestPower, asker, Scope::whole, page, pagesize);
  Reply reply;
  for (const auto& [player, power] : ranking.page) {
    const pb::Mercenary* card = strongestCard(*player);
    const auto* kind = card ? data::mercenary_all_base().find(card->mercenary_id()) : nullptr;
    // A player without a card, or with one whose kind is not in the table, gets no row. He still
    // takes up a rank, so the page may hold fewer rows than pagesize.
    if (!kind) continue;
    MercenaryRow& row = *reply.add_info();
    row.set_role_id(player->id);
    row.set_nick(player->role().nick());
    row.set_level(player->role().hero().level());
    row.set_mercenary_id(kind->id);
    row.set_quality(kind->quality);
    row.set_power(power);
  }
  reply.set_my_rank(ranking.ownRank);
  reply.set_my_mer_power(ranking.ownValue);
  return reply;
}

template <class Request>
void servePower(Scope scope) {
  // Both scopes share the value and the reply type; only the request and the scope change. The
  // setters are passed as member pointers, as each list names its value differently.
  servePlayers<Request, ListPotency>(powerOf, scope, &ListPotency::Row::set_potency,
                                     &ListPotency::Mine::set_potency);
}

template <class Request>
void servePlunder(Scope scope) {
  servePlayers<Request, ListPlunder>(scoreOf, scope, &ListPlunder::Row::set_plunder_score,
                                     &ListPlunder::Mine::set_plunder_score);
}

}  // namespace

void serveRank() {
  servePower<GetPotencySection>(Scope::section);
  servePower<GetPotencyWhole>(Scope::whole);
  servePlunder<GetPlunderSection>(Scope::section);
  servePlunder<GetPlunderWhole>(Scope::whole);
  // Defences are ranked within the asker's castle level only.
  servePlayers<GetDefenceSection, ListDefence>(defencesOf, Scope::section,
                                               &ListDefence::Row::set_success_times,
                                               &ListDefence::Mine::set_success_times);
  // This request names no page, so it always gets the first 20.
  game->answer<GetMercenaryRank>([](Player& player, const GetMercenaryRank&) {
    return mercenaries<onGetMercenaryRank>(player, 1, kMercenaryPage);
  });
  game->answer<GetBeastWhole>([](Player& player, const GetBeastWhole& request) {
    // Here the page and its size come from the client, and rankBy refuses those out of range.
    return mercenaries<ListBeast>(player, request.page(), request.pagesize());
  });
}
