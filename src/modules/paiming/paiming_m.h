#pragma once

#include <optional>
#include <string>
#include <vector>

enum class RankKind { power, plunder, defence, mercenary };

inline constexpr int kRankPageSize = 20;

struct RankRow {
  int id = 0;  // of the player
  std::string nick;
  int level = 0;
  int value = 0;     // what the list is sorted by
  int tieBreak = 0;  // the hero's level, the castle's level or the mercenary's quality
  int figure = 0;    // the hero's class or the mercenary's kind
  int ranking = 0;
};

// One list of the rankings. The screen keeps them; nothing outlives it.
struct RankPage {
  RankKind kind = RankKind::power;
  std::vector<RankRow> rows;  // the best first
  int ownRank = 0, ownValue = 0;
  std::optional<bool> whole;  // all players, or one castle level; not every server tells

  // Numbers the rows, equal ones with the same number (1, 1, 3), and takes the own rank from the row with
  // this nick.
  void number(const std::string& ownNick);
};
