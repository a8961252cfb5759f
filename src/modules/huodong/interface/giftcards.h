#pragma once

#include <functional>
#include <set>
#include <string>
#include <vector>

#include "config/claims.h"
#include "data/reward.h"
#include "engine/weak.h"
#include "ui/customtableview.h"

struct GiftCard {
  int id = 0;  // the day or the level
  std::string caption;
  std::vector<data::Reward> rewards;
  claim_code::Code code = claim_code::notYet;
};

// A row of cards that scrolls sideways. A tap claims a card, which turns grey at once; when no reply confirms
// that in time, the list is asked for again.
class GiftCards {
 public:
  struct Requests {
    std::function<void(int id)> claim;
    std::function<void()> list;
  };

  GiftCards(const std::shared_ptr<CustomTableView>& list, Requests requests);
  GiftCards(const GiftCards&) = delete;

  void show(std::vector<GiftCard> cards);  // with the first that is not claimed in view
  void confirm(int id) { unconfirmed_.erase(id); }

 private:
  void tap(int index);

  Weak<CustomTableView> list_;
  Requests requests_;
  std::vector<GiftCard> cards_;
  std::set<int> unconfirmed_;
};
