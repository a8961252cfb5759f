// The player's guard beasts, as the bag lists them.
#include <reslist.pb.h>

#include <algorithm>

#include "config/status.h"
#include "data/beast.h"
#include "game.h"

void serveReslist() {
  game->answer<pb::reslist::getBeastList>([](Player& player, const pb::reslist::getBeastList&) {
    return player.get<pb::reslist::onGetBeastList>();
  });

  // A beast has two numbers: beast_id finds it among those the player owns, and id finds its row
  // in the table. Level and exp come from the owned beast, the aptitudes from the row.
  game->answer<pb::reslist::getBeastInfo>([](Player& player, const pb::reslist::getBeastInfo& query) {
    const auto& beasts = player.get<pb::reslist::onGetBeastList>().beast_list();
    const auto beast = std::ranges::find(beasts, query.beast_id(), &pb::BeastCard::beast_id);
    // A beast the player doesn't own and one without a table row both end as null, so one check
    // refuses both.
    const auto* row = beast == beasts.end() ? nullptr : data::defense_beast_base_info().find(beast->id());
    need(row, status::PARAM_WRONG);
    pb::reslist::onGetBeastInfo reply;
    reply.set_id(row->id);
    reply.set_level(beast->level());
    reply.set_exp(beast->exp());
    reply.set_hp_aptitude(row->hp_aptitude);
    reply.set_attack_aptitude(row->attack_aptitude);
    reply.set_defence_aptitude(row->defence_aptitude);
    reply.set_resist_aptitude(row->resist_aptitude);
    return reply;
  });
}
