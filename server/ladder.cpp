#include "ladder.h"

#include <algorithm>
#include <map>

#include "config/rules.h"
#include "engine/random.h"
#include "hero.h"

namespace {

constexpr std::ptrdiff_t kOffered = 3, kPodium = 3;
constexpr std::ptrdiff_t kAbove = 3, kBelow = 2;  // places from which opponents are offered

// The best place that may be challenged from a place: about a third of the way up, and never the podium.
std::ptrdiff_t reachFrom(std::ptrdiff_t place) { return std::max(kPodium, place * 2 / 3 - kOffered); }

}  // namespace

Ladder::Ladder(GameServer& server) {
  std::map<int, Player*> holders;
  const auto seat = [&](Player* player, int rank) {
    while (!holders.emplace(rank, player).second) ++rank;
    return rank;
  };
  std::multimap<int, Player*, std::greater<>> inhabitants;
  for (Player* player : server.everybody()) {
    if (player->isInhabitant()) {
      inhabitants.emplace(powerOf(*player), player);
    } else if (const int rank = player->role().arena_rank(); rank > 0) {
      player->role().set_arena_rank(seat(player, rank));
    }
  }
  int last = 0;
  for (const auto& [power, inhabitant] : inhabitants) last = seat(inhabitant, last + 1);
  for (const auto& [rank, holder] : holders) rungs_.push_back({rank, holder});
}

std::vector<Ladder::Rung> Ladder::top(std::size_t count) const {
  return {rungs_.data(), rungs_.data() + std::min(count, rungs_.size())};
}

const Ladder::Rung* Ladder::rungOf(int role_id) const {
  const auto found = std::ranges::find(rungs_, role_id, [](const Rung& rung) { return rung.holder->id; });
  return found == rungs_.end() ? nullptr : &*found;
}

void Ladder::admit(Player& player) {
  if (rungOf(player.id)) return;
  rungs_.push_back({rungs_.empty() ? 1 : rungs_.back().rank + 1, &player});
  player.role().set_arena_rank(rungs_.back().rank);
}

// The first six see the three of their own floor of the tower, themselves among them. All others meet those
// who stand around them, and so are about as strong.
std::vector<Ladder::Rung> Ladder::offerTo(const Player& player) const {
  const std::ptrdiff_t place = placeOf(player);
  if (place < kPodium) return top(kPodium);
  const bool isHigh = place < kPodium + kOffered;
  const std::ptrdiff_t first = isHigh ? kPodium : std::max(kPodium, place - kAbove);
  const std::ptrdiff_t end = isHigh ? kPodium + kOffered : place + kBelow + 1;
  std::vector<Rung> offer(rungs_.begin() + first, rungs_.begin() + std::min(end, std::ssize(rungs_)));
  if (!isHigh) std::erase_if(offer, [&player](const Rung& rung) { return rung.holder == &player; });
  while (std::ssize(offer) > kOffered)
    offer.erase(offer.begin() + (*chance)(static_cast<double>(offer.size())) - 1);
  return offer;
}

bool Ladder::mayChallenge(const Player& player, const Rung& target) const {
  if (target.holder == &player) return false;
  return rungOf(player.id)->rank <= kLastRankInReachOfTop ||
         placeOf(*target.holder) >= reachFrom(placeOf(player));
}

bool Ladder::climb(Player& winner, const Player& loser) {
  if (!rungOf(winner.id) || !rungOf(loser.id)) return false;
  const std::ptrdiff_t from = placeOf(winner), to = placeOf(loser);
  for (std::ptrdiff_t place = from; place > to; --place)
    std::swap(rungs_[place].holder, rungs_[place - 1].holder);
  for (const Rung& rung : rungs_) {
    if (!rung.holder->isInhabitant()) rung.holder->role().set_arena_rank(rung.rank);
  }
  return to < from;
}
