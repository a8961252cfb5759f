/*
 * Gives the rows of a ranking their places by comparing each with its neighbour above, which finds
 * all ties only if equal rows stand together.
 */
#include "modules/paiming/paiming_m.h"

void RankPage::number(const std::string& ownNick) {
  if (kind == RankKind::mercenary) {
    std::erase_if(rows, [](const RankRow& row) { return row.figure <= 0; });
    // A rank of 5 from the server becomes 21 here, just outside the page of 20.
    if (ownRank <= kRankPageSize) ownRank = kRankPageSize + 1;  // unless the player is found below
  }
  const RankRow* above = nullptr;
  int position = 0;
  for (RankRow& row : rows) {
    ++position;
    const bool isTied = above && above->value == row.value && above->tieBreak == row.tieBreak;
    row.ranking = isTied ? above->ranking : position;
    if (row.nick == ownNick) ownRank = row.ranking;
    above = &row;
  }
}
