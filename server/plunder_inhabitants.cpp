// Inhabitants raid a player who stays away without a shield, so that single play has reports and revenge too.
#include <algorithm>
#include <cmath>
#include <vector>

#include "defence.h"
#include "engine/clock.h"
#include "engine/random.h"
#include "formula/military.h"
#include "func.h"
#include "game.h"
#include "inhabitants.h"
#include "manor.h"
#include "mercenary.h"
#include "plunder.h"

using namespace plunder;

namespace {

constexpr int kLeastCastle = 3;
constexpr int kExposedSeconds = 25 * 3600;  // from one raid to the next
constexpr int kGrudgeSeconds = 3600;        // until one whom he has beaten strikes back
constexpr int kMostRaids = 3;               // in one absence
constexpr int kNeighbours = 4;              // by level, of whom one comes
constexpr int kAllStars = 3;
constexpr double kSharePerStar = 0.2;
constexpr int kUsualLevels = 2;  // per castle level, in a busy player's fortress: see two-weeks

Player& drawRaider(Player& player) {
  std::vector<InhabitantRow> rows = inhabitant_list().rows();
  const int level = player.role().hero().level();
  std::ranges::stable_sort(rows, {},
                           [level](const InhabitantRow& row) { return std::abs(row.level - level); });
  return *player.server.withId(rows[(*chance)(kNeighbours)-1].id);
}

// The levels of buildings, of their research and of the guard: 0 for an empty fortress, 1 for what a busy
// player has at his castle's level. The more of a kind fit on a screen, the less each one counts.
double strengthOf(Player& player) {
  const fortress::Grid grid = fortressOf(player);
  const formula::MilitaryTechs research(player.manor().military_institute());
  double levels = -grid.screens();  // everybody has a treasure box on each
  for (const auto& [uid, building] : grid.buildings()) {
    if (!building.isBuilt()) continue;
    const int researched = research.GetMilitaryResearch(building.kind.id).value_or(0);
    levels += static_cast<double>(building.level + researched) / building.kind->screen_num;
  }
  if (const pb::Mercenary* guard = findCard(player, player.role().mercenary_dispatch_id()))
    levels += 1 + guard->star();
  return levels / (kUsualLevels * player.castleLevel());
}

// At strength 1 each number of stars is as likely as the others. An empty fortress loses them all.
int drawStars(Player& player) {
  const double luck = std::pow((*chance)(), strengthOf(player));
  return static_cast<int>(std::min<double>(kAllStars, (kAllStars + 1) * luck));
}

bool isPrey(Player& player) {
  return !player.isInhabitant() && !player.isOnline() && player.role().guide() == 0 &&
         player.castleLevel() >= kLeastCastle && isOpen(player, kPlunderFunction);
}

void raidAbsent(Player& player, std::int64_t) {
  auto& state = player.get<pb::state::Plunder>();
  if (!state.has_safe_until()) return;
  const auto next = [&state] {
    return state.safe_until() + (state.has_grudge() ? kGrudgeSeconds : kExposedSeconds);
  };
  while (next() <= gameClock->seconds() && state.unseen_size() < kMostRaids && isPrey(player)) {
    Player* beaten = player.server.withId(state.grudge());
    Player& raider = beaten ? *beaten : drawRaider(player);
    state.set_safe_until(next());
    state.clear_grudge();
    const int stars = drawStars(player);
    settle(raider, player, termsOf(raider, player), {stars, kSharePerStar * stars, state.safe_until()});
  }
}

void noteSafety(Player& player) {
  const int shield = shieldOf(player);
  if (!player.isOnline() && shield <= 0) return;
  auto& state = player.get<pb::state::Plunder>();
  state.set_safe_until(gameClock->seconds() + shield);
  if (shield > 0) state.clear_grudge();
}

}  // namespace

void serveRaidsOnPlayers() {
  game->onElapsed(raidAbsent);
  game->afterChange(noteSafety);
}
