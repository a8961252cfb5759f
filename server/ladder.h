#pragma once

#include <vector>

#include "gameserver.h"

// The arena's ladder of one game server. A player's rank is kept in his role; the inhabitants fill the ranks
// that no player holds, the strongest first.
class Ladder {
 public:
  struct Rung {
    int rank;
    Player* holder;
  };

  explicit Ladder(GameServer& server);

  std::vector<Rung> top(std::size_t count) const;
  const Rung* rungOf(int role_id) const;  // null for one who is not on the ladder

  void admit(Player& player);                             // gives a player without a rank the last one
  std::vector<Rung> offerTo(const Player& player) const;  // three opponents, by chance
  bool mayChallenge(const Player& player, const Rung& target) const;
  // The winner takes the rank of a better loser, and all between them go one down. True if that has happened.
  bool climb(Player& winner, const Player& loser);

 private:
  std::ptrdiff_t placeOf(const Player& player) const { return rungOf(player.id) - rungs_.data(); }

  std::vector<Rung> rungs_;  // the best first
};
