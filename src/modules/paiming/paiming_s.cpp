/*
 * Sends the ranking requests and turns the differing replies into one form, RankPage. Each reply
 * type is bound to a converter in the constructor, and the page goes out as the event of its kind.
 * The rows leave here without a place; the window numbers them when it takes the page.
 */
#include "modules/paiming/paiming_s.h"

#include <rank.pb.h>

#include "modules/paiming/events.h"
#include "modules/paiming/paiming_m.h"
#include "zarn/facade.h"

namespace {

template <class Request>
Request firstPage() {
  Request request;
  request.set_page(1);
  request.set_pagesize(kRankPageSize);
  return request;
}

// The reply types name their fields differently, so the caller passes the getters for the value
// and the tie-break. Both share the type Field and must therefore have the same signature.
template <class Reply, class Field>
RankPage playersOf(RankKind kind, const Reply& reply, Field value, Field tieBreak, int ownValue) {
  RankPage page{.kind = kind, .ownRank = reply.mine().rank(), .ownValue = ownValue};
  // Stays empty when the reply does not tell, which the window takes as the mode it asked for.
  if (reply.has_whole()) page.whole = reply.whole();
  // The braces fill RankRow in the order of its fields, so moving a field there changes what is
  // stored here; ranking stays 0.
  for (const auto& row : reply.infos())
    page.rows.push_back(
        {row.id(), row.nick(), row.level(), (row.*value)(), (row.*tieBreak)(), row.hero_id()});
  return page;
}

template <class Reply>
void tellMercenaries(const Reply& reply) {
  RankPage page{.kind = RankKind::mercenary, .ownRank = reply.my_rank(), .ownValue = reply.my_mer_power()};
  for (const pb::rank::MercenaryRow& row : reply.info())
    page.rows.push_back(
        {row.role_id(), row.nick(), row.level(), row.power(), row.quality(), row.mercenary_id()});
  notify(Event::EVENT_RANK_BEAST, page);
}

}  // namespace

RankService::RankService() {
  using namespace pb::rank;
  // Equal power is told apart by the player's level, equal plunder and defence by the level of the
  // castle.
  accept<ListPotency>([](const ListPotency& reply) {
    notify(Event::EVENT_RANK_POTENCY, playersOf(RankKind::power, reply, &ListPotency::Row::potency,
                                                &ListPotency::Row::level, reply.mine().potency()));
  });
  accept<ListPlunder>([](const ListPlunder& reply) {
    notify(Event::EVENT_RANK_PLUNDER, playersOf(RankKind::plunder, reply, &ListPlunder::Row::plunder_score,
                                                &ListPlunder::Row::town_level, reply.mine().plunder_score()));
  });
  accept<ListDefence>([](const ListDefence& reply) {
    notify(Event::EVENT_RANK_DEFENCE, playersOf(RankKind::defence, reply, &ListDefence::Row::success_times,
                                                &ListDefence::Row::town_level, reply.mine().success_times()));
  });
  // Two reply types share this converter, so either of them ends in EVENT_RANK_BEAST.
  accept<onGetMercenaryRank>(tellMercenaries<onGetMercenaryRank>);
  accept<ListBeast>(tellMercenaries<ListBeast>);
}

void RankService::GetPotencySection() { request(firstPage<pb::rank::GetPotencySection>()); }
void RankService::GetPotencyWhole() { request(firstPage<pb::rank::GetPotencyWhole>()); }
void RankService::GetPlunderSection() { request(firstPage<pb::rank::GetPlunderSection>()); }
void RankService::GetPlunderWhole() { request(firstPage<pb::rank::GetPlunderWhole>()); }
void RankService::GetDefenceSection() { request(firstPage<pb::rank::GetDefenceSection>()); }
// The one request that is sent without a page number and size.
void RankService::GetMercenaryRank() { request(pb::rank::GetMercenaryRank()); }
void RankService::GetBeastWhole() { request(firstPage<pb::rank::GetBeastWhole>()); }
