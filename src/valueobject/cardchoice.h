#pragma once

#include <algorithm>
#include <array>
#include <vector>

// A card that is to be improved and those that it uses up, by uid; 0 is an empty slot.
struct CardChoice {
  int mainCard = 0;
  std::array<int, 3> minorCard{};

  int& slot(int number) { return number == 1 ? mainCard : minorCard.at(number - 2); }  // from 1 to 4
  bool holds(int uid) const { return uid == mainCard || std::ranges::count(minorCard, uid) > 0; }

  std::vector<int> materials() const {  // in slot order, without gaps
    std::vector<int> uids(minorCard.begin(), minorCard.end());
    std::erase(uids, 0);
    return uids;
  }
};
