// The tutorial: the last step that a player has passed, and what he is given for the next ones.
#include "data/guide.h"

#include <guide.pb.h>
#include <guide_state.pb.h>

#include <map>

#include "config/status.h"
#include "game.h"
#include "inhabitants.h"
#include "mail.h"
#include "money.h"

namespace {

// True if something was missing.
bool fillUp(Player& player, const std::string& currency, std::int64_t least) {
  const std::int64_t missing = least - wealth(player, currency);
  if (missing > 0) give(player, currency, missing);
  return missing > 0;
}

bool fillMine(Player& player, std::int64_t least) {
  auto& mine = *player.manor().mutable_silver_mineral();
  if (mine.store() >= least) return false;
  mine.set_store(least);
  return true;
}

// Gives what the lesson's steps need from `next` on. True if something was missing.
bool supplyLesson(Player& player, int lesson, int next) {
  std::map<std::string, std::int64_t> needs;
  for (const data::GuideRow& step : data::guide())
    if (step.roll_back == lesson && step.id >= next)
      for (const data::Reward& need : step.needs) needs[need.type] += need.cnt;
  needs.erase("activity");  // an action point comes back when a building is finished
  bool missing = false;
  for (const auto& [what, least] : needs)
    missing |= what == "mine" ? fillMine(player, least) : fillUp(player, what, least);
  return missing;
}

void supply(Player& player, const data::GuideSupplyRow& row) {
  for (const data::Reward& least : row.at_least) fillUp(player, least.type, least.cnt);
  for (const data::Reward& gift : row.gifts) give(player, gift);
  if (Player* raider = row.raided ? player.server.withId(inhabitant_list().rows().front().id) : nullptr)
    addDefenceReport(player, reportAbout(*raider));
}

void moveOn(Player& player, int step) {
  for (const auto& row : data::guide_supply())
    if (row.id > player.role().guide() && row.id <= step) supply(player, row);
  supplyLesson(player, step + 1, step + 1);
  player.role().set_guide(data::guide().find(step + 1) ? step : 0);
}

// Who has spent what a lesson needs on something else gets it once more. His client asks for it by reporting
// the step before the lesson again.
void supplyAgain(Player& player, int lesson) {
  const int next = player.role().guide() + 1;
  auto& tutorial = player.get<pb::state::Tutorial>();
  if (data::guide().find(next)->roll_back != lesson || tutorial.refilled() >= lesson) return;
  if (supplyLesson(player, lesson, next)) tutorial.set_refilled(lesson);
}

// Steps are reported twice, and again after a roll-back; the record only moves on.
void finish(Player& player, const pb::guide::FinishNode& finished) {
  const int step = finished.node(), recorded = player.role().guide();
  need(data::guide().find(step), status::PARAM_WRONG);
  if (step > recorded && recorded != 0) moveOn(player, step);
  if (step <= recorded) supplyAgain(player, step + 1);
  if (player.role().guide() != 0) return;
  pb::guide::OnFinishNode over;
  over.set_node(0);
  player.send(over);
}

}  // namespace

void serveGuide() { game->answer<pb::guide::FinishNode>(finish); }
