/*
 * Runs the building work of a player's manor: star-ups, upgrades and researches. A request is
 * first resolved to a Work object, whose remaining seconds decide whether it may be started,
 * cancelled, paid off or finished. As time passes, the same remaining seconds are counted down for
 * all such works, and the player is told when something is done.
 */
#include "manor.h"

#include "config/status.h"
#include "data/quicken.h"
#include "game.h"
#include "money.h"

using manor::Work;

namespace {

template <class Request>
std::unique_ptr<Work> workOf(Player& player, const Request& request) {
  // A star-up is looked for first, so it wins if both lookups would accept the same name and
  // sub_id.
  auto work = manor::starUp(player, request.name(), request.sub_id());
  if (!work) work = manor::upgradeOrResearch(player, request.name(), request.sub_id());
  need(work != nullptr, status::INVALID_MANOR);
  return work;
}

template <class Request>
std::unique_ptr<Work> runningWorkOf(Player& player, const Request& request) {
  auto work = workOf(player, request);
  need(work->remain() > 0, status::UPGRADING_FINISHED);
  return work;
}

// True if something has finished.
bool runWorks(Player& player, std::int64_t seconds) {
  manor::Works works;
  manor::addUpgradesAndResearches(player, works);
  manor::addStarUps(player, works);
  bool finished = false;
  for (const auto& work : works) {
    // With 100 seconds left, 30 passing leave 70; with exactly 30 left the work finishes. A work
    // at 0 is not running and is left alone.
    if (work->remain() > seconds) {
      work->setRemain(work->remain() - static_cast<int>(seconds));
    } else if (work->remain() > 0) {
      work->finish();
      finished = true;
    }
  }
  return finished;
}

// Changes that come with time are not pushed automatically.
void tellResults(Player& player) {
  pb::role::Update role;
  role.set_cur_activity(player.role().cur_activity());
  *role.mutable_spirits() = player.role().spirits();
  *role.mutable_magics() = player.role().magics();
  player.send(role);
  player.send(player.manor());
}

}  // namespace

void serveManor() {
  game->onElapsed([](Player& player, std::int64_t seconds) {
    if (seconds <= 0) return;
    manor::fillMines(player, seconds);
    const bool made = manor::runFactory(player, seconds);
    // runWorks() stands first because || would skip it whenever the factory has made something,
    // and its works would lose that time.
    if (runWorks(player, seconds) || made) tellResults(player);
  });

  game->answer<pb::manor::Upgrade>([](Player& player, const pb::manor::Upgrade& upgrade) {
    const auto work = workOf(player, upgrade);
    need(work->remain() == 0, status::IN_UPGRADING);
    work->start();
    // Work that takes no time must finish here: runWorks() passes over anything with 0 left.
    if (work->remain() == 0) work->finish();
  });
  game->answer<pb::manor::CancelUpgrade>([](Player& player, const pb::manor::CancelUpgrade& cancel) {
    runningWorkOf(player, cancel)->cancel();
  });
  game->answer<pb::manor::QuickenUpgrade>([](Player& player, const pb::manor::QuickenUpgrade& quicken) {
    const auto work = runningWorkOf(player, quicken);
    // The price comes from the time left, so it has to be worked out before finish().
    pay(player, "gold", data::time_to_gold(work->remain()));
    work->finish();
  });
  // Work that time has finished already is no error.
  game->answer<pb::manor::FinishUpgrade>([](Player& player, const pb::manor::FinishUpgrade& finish) {
    const auto work = workOf(player, finish);
    // Lets a client whose countdown runs slightly ahead finish up to kEarliestFinish early.
    need(work->remain() <= manor::kEarliestFinish, status::BEFORE_TIME);
    if (work->remain() > 0) work->finish();
  });

  manor::serveMines();
  manor::serveFactory();
  manor::serveSpirits();
}
