// What anybody may see of another player: the hero and the fortress.
#include <view.pb.h>

#include "config/status.h"
#include "defence.h"
#include "game.h"
#include "mail.h"
#include "mercenary.h"

// withId can give a null pointer, so the need has to stand before the dereference. The callers may
// then use the result without a check.
static Player& other(Player& asker, int id) {
  Player* found = asker.server.withId(id);
  need(found, status::PARAM_WRONG);
  return *found;
}

// A robot has raided the player and moved on: there is its name and an empty land.
static pb::view::onFindPlunderInfo campOf(Player& player, int report_position) {
  // The position comes from the request and may lead to no report at all. A report with a role_id
  // other than 0 is refused too, since its raider has to be looked up by that id.
  const RaidReport* report = defenceReportAt(player, report_position);
  need(report && report->role_id() == 0, status::PARAM_WRONG);
  pb::view::onFindPlunderInfo reply;
  reply.mutable_rival()->set_nick(report->nick());
  // This is the asker's own level. Score, defence and mercenary stay unset.
  reply.mutable_rival()->set_level(player.role().hero().level());
  reply.mutable_rival()->set_town_level(1);
  return reply;
}

void serveView() {
  game->answer<pb::view::search>([](Player& player, const pb::view::search& search) {
    Player& viewed = other(player, search.other_id());
    pb::view::onSearch reply;
    *reply.mutable_hero() = viewed.role().hero();
    reply.set_nick(viewed.role().nick());
    reply.set_town_level(viewed.castleLevel());
    return reply;
  });

  game->answer<pb::view::findPlunderInfo>([](Player& player, const pb::view::findPlunderInfo& find) {
    // Id 0 means a robot here, so it has to branch off before the lookup by id, which would refuse
    // it.
    if (find.roleid() == 0) return campOf(player, find.index());
    Player& owner = other(player, find.roleid());
    pb::view::onFindPlunderInfo reply;
    reply.mutable_rival()->set_nick(owner.role().nick());
    reply.mutable_rival()->set_level(owner.role().hero().level());
    reply.mutable_rival()->set_town_level(owner.castleLevel());
    reply.set_score(owner.mirrored().plunder().score());
    *reply.mutable_defenceinfo() = toWire(fortressOf(owner));
    // Without a dispatched mercenary the field stays absent from the reply.
    if (const pb::Mercenary* guard = findCard(owner, owner.role().mercenary_dispatch_id()))
      *reply.mutable_mercenary() = *guard;
    return reply;
  });
}
