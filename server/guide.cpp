// The tutorial: the last step that a player has passed, and what he is given for the next ones.
#include "data/guide.h"

#include <guide.pb.h>
#include <guide_state.pb.h>

#include <algorithm>
#include <ranges>

#include "config/status.h"
#include "engine/clock.h"
#include "game.h"
#include "inhabitants.h"
#include "mail.h"
#include "money.h"
#include "plunder.h"

namespace {

constexpr int kFirstPause = 180;  // seconds

void fillUp(Player& player, const data::Reward& least) {
  const std::int64_t missing = least.cnt - wealth(player, least.type);
  if (missing > 0) give(player, least.type, missing);
}

// Who raids a beginner must be open to his revenge. The first inhabitant is left to the searches, which give
// beginners the weakest.
Player* chooseRaider(Player& player) {
  for (const InhabitantRow& row : inhabitant_list().rows() | std::views::drop(1)) {
    Player* raider = player.server.withId(row.id);
    if (plunder::obstacleOf(*raider) == revenge_code::allowed) return raider;
  }
  return nullptr;
}

void writeLetter(Player& player, const std::vector<data::Reward>& rewards) {
  pb::mail::onGetSystemMailList::Mail letter;
  letter.set_from("钟城");
  letter.set_title("守城有功");
  letter.set_content("强盗头一回上门，就被你的要塞赶跑了。钟城备了一份薄礼，请收下。");
  for (const data::Reward& reward : rewards) *letter.add_reward_list() = toWire(reward);
  sendLetter(player, letter);
}

void supply(Player& player, const data::GuideSupplyRow& row) {
  for (const data::Reward& least : row.at_least) fillUp(player, least);
  for (const data::Reward& gift : row.gifts) give(player, gift);
  if (Player* raider = row.raided ? chooseRaider(player) : nullptr)
    addDefenceReport(player, reportAbout(*raider));
  if (!row.letter.empty()) writeLetter(player, row.letter);
}

void moveOn(Player& player, int step) {
  for (const auto& row : data::guide_supply())
    if (row.id > player.role().guide() && row.id <= step) supply(player, row);
  player.role().set_guide(data::guide().find(step + 1) ? step : 0);
}

// The player stands before a step that he can't pay, and gets what is missing. Who spends it on something
// else waits for the next help, each time four times as long, so that it pays no more than copies do.
void help(Player& player, const data::GuideRow& step) {
  if (step.roll_back != data::guide().find(player.role().guide() + 1)->roll_back) return;
  const auto isMissing = [&player](const data::Reward& need) {  // an action point has to be waited for
    return need.type != "activity" && wealth(player, need.type) < need.cnt;
  };
  auto& last = (*player.get<pb::state::Tutorial>().mutable_help())[step.id];
  const std::int64_t now = gameClock->seconds();
  if (now < last.at() + last.pause() || std::ranges::none_of(step.needs, isMissing)) return;
  last.set_at(now);
  last.set_pause(std::max(kFirstPause, 4 * last.pause()));
  for (const data::Reward& need : step.needs)
    if (isMissing(need)) fillUp(player, need);
}

// The record only moves on. A step that it has is reported again by who stands before the next one.
void finish(Player& player, const pb::guide::FinishNode& finished) {
  const int step = finished.node(), recorded = player.role().guide();
  need(data::guide().find(step), status::PARAM_WRONG);
  if (step > recorded && recorded != 0) moveOn(player, step);
  if (step <= recorded) help(player, *data::guide().find(step + 1));
  if (player.role().guide() != 0) return;
  pb::guide::OnFinishNode over;
  over.set_node(0);
  player.send(over);
}

}  // namespace

void serveGuide() { game->answer<pb::guide::FinishNode>(finish); }
