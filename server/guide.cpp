// The tutorial: the last step that a player has passed, and what he is given for the next ones.
#include "data/guide.h"

#include <guide.pb.h>

#include "config/status.h"
#include "game.h"
#include "inhabitants.h"
#include "mail.h"
#include "money.h"

namespace {

void supply(Player& player, const data::GuideSupplyRow& row) {
  for (data::Reward least : row.at_least) {
    least.cnt -= static_cast<int>(std::min<std::int64_t>(least.cnt, wealth(player, least.type)));
    if (least.cnt > 0) give(player, least);
  }
  for (const data::Reward& gift : row.gifts) give(player, gift);
  if (row.mine > player.manor().silver_mineral().store())
    player.manor().mutable_silver_mineral()->set_store(row.mine);
  if (Player* raider = row.raided ? player.server.withId(inhabitant_list().rows().front().id) : nullptr)
    addDefenceReport(player, reportAbout(*raider));
}

// Steps are reported twice, and again after a roll-back; the record only moves on, so nothing is given twice.
void finish(Player& player, const pb::guide::FinishNode& finished) {
  const int step = finished.node(), recorded = player.role().guide();
  need(data::guide().find(step), status::PARAM_WRONG);
  if (recorded != 0 && step > recorded) {
    for (const auto& row : data::guide_supply())
      if (row.id > recorded && row.id <= step) supply(player, row);
    player.role().set_guide(data::guide().find(step + 1) ? step : 0);
  }
  if (player.role().guide() != 0) return;
  pb::guide::OnFinishNode over;
  over.set_node(0);
  player.send(over);
}

}  // namespace

void serveGuide() { game->answer<pb::guide::FinishNode>(finish); }
